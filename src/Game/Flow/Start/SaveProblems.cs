using R3;

namespace Tavro.Flow;

/// <summary>Tells the player when saved games were lost or cannot be written, whatever scene runs.</summary>
static class SaveProblems
{
    static readonly WorldSlot<IDisposable?> watching = new();

    public static void Watch()
    {
        // Of a mended file whose records are lost, only that is worth telling.
        var isToldOf = RecordStore.Damage != RecordDamage.None;
        TellOfRecords();
        watching.Value ??= Preferences.Problem.Subscribe(problem => Tell(problem switch
        {
            StorageProblem.Mended when !isToldOf => "save_damaged",
            StorageProblem.Damaged => "saves_damaged",
            StorageProblem.NotSaved => "saves_not_written",
            _ => null,
        }));
    }

    /// <summary>Tells once of what was wrong with the records that were read since the last time.</summary>
    public static void TellOfRecords()
    {
        Tell(RecordStore.Damage switch
        {
            RecordDamage.Mended => "save_damaged",
            RecordDamage.PartLost => "save_part_lost",
            RecordDamage.ProfileLost => "saves_damaged",
            _ => null,
        });
        RecordStore.Damage = RecordDamage.None;
    }

    static void Tell(string? key)
    {
        if (key is null) return;
        var text = Localize.GetLocalizedString(key);
        // A save may fail again before that was read.
        if (!PopupManager.Instance.IsTelling(text)) PopupManager.Instance.OpenNotificationNext(text);
    }
}
