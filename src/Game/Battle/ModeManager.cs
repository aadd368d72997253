using Tavro.DesignData;

namespace Tavro.Battle;

/// <summary>Which way to fight is being played, and what opens the others.</summary>
public sealed class ModeManager : SingletonMonoDontDestroy<ModeManager>
{
    const int ArenaRow = 6;

    public TypeMode CurrentModePlay { get; set; } = TypeMode.PVEMode;

    /// <summary>The hero level that opens the arena.</summary>
    public int RequireLevelToUnlockPVP =>
        ObjectDataManager.Instance.generalGameData.dictionaryDataUnlock.TryGetValue(ArenaRow, out var row) ? row.levelRequired : 30;
}
