namespace Tavro.BattleUI;

/// <summary>Lights the road behind a stage that was won, with a picture for each step.</summary>
public sealed class Footprints : Drawable
{
    public SpriteImage Image = null!;

    /// <summary>In units of the interface, from the stage.</summary>
    [Live] public Vector2[] Steps = [];

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        foreach (var step in Steps) canvas.Image(Image, Matrix3x2.CreateTranslation(step / SpriteImage.UnitsPerWorld) * matrix, Shown, Fill);
    }
}
