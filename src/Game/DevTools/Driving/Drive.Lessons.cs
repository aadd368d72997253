namespace Tavro.DevTools;

/// <summary>A pupil's hands, which do what the tutorial points at and nothing else.</summary>
public sealed partial class Drive
{
    static TutorialUiManager Overlay => TutorialUiManager.Instance;

    /// <param name="rest">The lesson's name, and how many of its steps unless all. Nothing for the one that plays.</param>
    void Follow(string rest)
    {
        var (name, steps) = rest.Split(' ') is [.. var words, var last] && int.TryParse(last, out var count) ? (string.Join(' ', words), count) : (rest, -1);
        Until(() => Overlay.playingTutorial?.Object.Name is { } playing && (name == "" || name == playing),
            () => $"It did not begin, but '{Overlay.playingTutorial?.Object.Name ?? "none"}'.");
        var lesson = Overlay.playingTutorial!;
        for (var done = 0; ; done++)
        {
            Until(() => Overlay.playingTutorial != lesson || Overlay is { isShowComplete: true, IsAside: false }, () => $"'{Overlay.step}' is not shown.");
            if (Overlay.playingTutorial != lesson) break;
            if (done == steps) return;
            world.Step(TapFrames);
            takePicture?.Invoke($"{name.Replace(' ', '-')}-{done + 1}");
            DoAsShown(lesson.GetInChildren<TutorialPoint>()!);
        }
        if (!lesson.IsComplete) throw new InvalidOperationException($"It was broken off at '{Overlay.step}'.");
    }

    void DoAsShown(TutorialPoint point)
    {
        var place = point.isOpen ? PlaceOf(Overlay.clickHereObj) : point.isShowHand ? Reach("clickHereObj/clickButton") : PlaceOf(Overlay.tapOnScreen.Object);
        if (point.Keys is [var key, ..]) Hold([key], TapFrames / 60.0);
        else if (point.dragOutType == DragOutType.None) Tap(place);
        else Drag(place, place + new Vector2(point.dragOutType == DragOutType.Left ? -40 : 40, 0));
        if (TextField.Current is { Text: "" }) Do("type", "Marlow");
        Until(() => !point.Object.ActiveInTree, () => $"'{point.Object.Name}' does not go on.");
    }
}
