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
}
