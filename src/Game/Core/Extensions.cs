namespace Tavro.Core;

public static class Extensions
{
    /// <summary>Runs the callback after this much game time, unless the component's object is switched off before.</summary>
    public static Routine StartDelayMethod(this Component component, float time, Action? callback) =>
        component.StartRoutine(Delay(time, callback));

    public static IEnumerator<Wait> Delay(float time, Action? callback)
    {
        yield return Wait.Seconds(time);
        if (callback is null) Log.Info("Call back is destroyed");
        else callback();
    }

    /// <summary>
    /// Gives a sprite its picture's own size, and makes it smaller where it is larger than the box. With
    /// <paramref name="fill"/> a small picture grows until one side meets the box.
    /// </summary>
    public static void SetNativeSizeUi(this Sprite sprite, int widthMax, int heightMax, bool fill)
    {
        if (sprite.Image is not { Size: var size }) return;
        var shape = size.X / size.Y;
        if (shape > (float)widthMax / heightMax)
        {
            if (size.X > widthMax || fill) size = new Vector2(widthMax, (int)(widthMax / shape));
        }
        else if (size.Y > heightMax || fill) size = new Vector2((int)(shape * heightMax), heightMax);
        sprite.Size = size;
    }
}
