using System.Numerics;

namespace Tavro.Battle;

/// <summary>
/// A night in which only the hero's lantern and the lamps on the road show what is there, and its sign whoever is about to strike hard. It lies over
/// the fighters, and under their signs, glints and numbers.
/// </summary>
public sealed class Darkness : Drawable
{
    /// <summary>World units from a light: all is seen up to the first, hardly anything beyond the second.</summary>
    const float Clear = 1.9f, End = 4.6f, ClearOfLamp = .6f, EndOfLamp = 2.6f;

    /// <summary>So far below its sign stands who has to be seen.</summary>
    const float BelowSign = .8f;

    const float Cell = .5f;
    const int MostAcross = 40, MostUp = 24;

    static readonly Vector2 lantern = new(0, 1);

    readonly List<Vector2> lights = [];
    List<Vector3> lamps = [];

    protected override void OnStart() => lamps = ManagerMapBase.Instance.Object.GetInChildren<Wayside>()?.lamplight.Places ?? [];

    public override void Draw(ICanvas canvas, in Matrix3x2 matrix)
    {
        var view = canvas.View;
        var (across, up) = (Math.Min((int)(view.Size.X / Cell) + 2, MostAcross), Math.Min((int)(view.Size.Y / Cell) + 2, MostUp));
        var hero = ManagerModeBase.Instance.GetPlayer().Object.Matrix.Translation + lantern;
        lights.Clear();
        foreach (var lamp in lamps) lights.Add(new Vector2(lamp.X, lamp.Y));
        foreach (var sign in PlainSight.Shown) lights.Add(new Vector2(sign.Position.X, sign.Position.Y - BelowSign));
        Span<Colour> below = stackalloc Colour[MostAcross];
        Span<Colour> above = stackalloc Colour[MostAcross];
        Span<CanvasCorner> corners = stackalloc CanvasCorner[4];
        canvas.Light = false;
        for (var row = 0; row <= up; row++)
        {
            var y = view.Low.Y + row * Cell;
            for (var i = 0; i < across; i++) above[i] = Colour with { A = Colour.A * DarkAt(new Vector2(view.Low.X + i * Cell, y), hero) };
            for (var i = 1; row > 0 && i < across; i++)
            {
                if (below[i - 1].A + below[i].A + above[i - 1].A + above[i].A == 0) continue;
                var (left, right) = (view.Low.X + (i - 1) * Cell, view.Low.X + i * Cell);
                corners[0] = new CanvasCorner(new Vector2(left, y - Cell), new Vector2(0, 1), below[i - 1]);
                corners[1] = new CanvasCorner(new Vector2(left, y), Vector2.Zero, above[i - 1]);
                corners[2] = new CanvasCorner(new Vector2(right, y), new Vector2(1, 0), above[i]);
                corners[3] = new CanvasCorner(new Vector2(right, y - Cell), Vector2.One, below[i]);
                canvas.Quad(Shapes.Plain, corners);
            }
            above.CopyTo(below);
        }
    }

    float DarkAt(Vector2 place, Vector2 hero)
    {
        var dark = Dusk(Vector2.Distance(place, hero), Clear, End);
        foreach (var light in lights) dark = Math.Min(dark, Dusk(Vector2.Distance(place, light), ClearOfLamp, EndOfLamp));
        return dark;
    }

    static float Dusk(float distance, float clear, float end)
    {
        var share = Math.Clamp((distance - clear) / (end - clear), 0, 1);
        return share * share * (3 - 2 * share);
    }
}
