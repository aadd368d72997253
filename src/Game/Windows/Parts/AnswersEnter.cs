namespace Tavro.Windows;

/// <summary>A main button: Enter clicks it, while a finger could do so. Of several the largest answers, and of equal ones one that can be used.</summary>
public sealed class AnswersEnter : Component
{
    /// <summary>It takes something that may be missed, so Enter only says that it wants a click.</summary>
    public bool wantsClick;

    static readonly WorldSlot<List<AnswersEnter>> shown = new(static () => []);

    Widget Widget => Get<Widget>()!;

    bool IsInFront
    {
        get
        {
            var camera = Camera.All.Last(camera => (camera.Mask >> Object.Layer & 1) != 0);
            return Pointing.Current is { Paused: false } pointing
                && pointing.Find<IPressTarget>(camera.ToScreen(Object.ToWorld(Widget.Box.Centre)), out _) == Widget;
        }
    }

    protected override void OnEnabled() => shown.Value.Add(this);

    protected override void OnDisabled() => shown.Value.Remove(this);

    /// <summary>Enter has been pressed.</summary>
    public static void Hear()
    {
        var inFront = shown.Value.FindAll(static button => button.IsInFront);
        // Of several prices, none was meant.
        var answer = inFront.Where(static button => !button.wantsClick)
            .MaxBy(static button => (button.Widget.Size.X * button.Widget.Size.Y, button.Get<Button>()!.Usable)) ?? (inFront is [var price] ? price : null);
        if (answer?.Get<Button>() is not { } main) return;
        // A grey one spends nothing, and has a reason of its own.
        if (answer.wantsClick && main.Usable) main.TellWhyNot(Localize.GetLocalizedString("enter_spends_nothing"));
        else main.Click();
    }
}
