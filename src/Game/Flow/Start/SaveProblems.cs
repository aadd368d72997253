using R3;

namespace Tavro.Flow;

/// <summary>Tells the player when saved games were lost or cannot be written, whatever scene runs.</summary>
static class SaveProblems
{
    static readonly WorldSlot<IDisposable?> watching = new();

    public static void Watch() => watching.Value ??= Preferences.Problem.Subscribe(Tell);

    static void Tell(StorageProblem problem)
    {
        var text = problem switch
        {
            StorageProblem.Damaged => "saves_damaged",
            StorageProblem.NotSaved => "saves_not_written",
            _ => null,
        };
        if (text is not null) PopupManager.Instance.OpenNotificationNext(Localize.GetLocalizedString(text));
    }
}
