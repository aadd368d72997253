namespace Tavro.Battle;

/// <summary>
/// Which way to fight is being played, and which others are open. A star on a certain stage opens each of them, a level
/// of the hero makes it playable; both are looked up afresh every time.
/// </summary>
public sealed class ModeManager : SingletonMonoDontDestroy<ModeManager>
{
    // Rows of the table of unlocks.
    const int BlackMarket = 0, Accessory = 2, Survival = 4, TrickMode = 5, PVP = 6, Ladder = 7, Raid = 8, Wheel = 10;

    public const int Costumes = 9;

    public TypeMode CurrentModePlay { get; set; } = TypeMode.PVEMode;

    /// <summary>Against another player's hero.</summary>
    public bool IsFightingMode => CurrentModePlay is TypeMode.PVPMode or TypeMode.Ladder;

    /// <summary>Hero against hero, whoever plays them.</summary>
    public bool IsDuel => IsFightingMode || CurrentModePlay == TypeMode.TeamBattle;

    // ---- the table ----

    public DataUnlock dataUnlockBlackMarket => Row(BlackMarket);
    public DataUnlock dataUnlockAccessory => Row(Accessory);
    public DataUnlock dataUnlockSurvival => Row(Survival);
    public DataUnlock dataUnlockTrickMode => Row(TrickMode);
    public DataUnlock dataUnlockPVP => Row(PVP);
    public DataUnlock dataUnlockLadder => Row(Ladder);
    public DataUnlock dataUnlockRaid => Row(Raid);
    public DataUnlock dataUnlockWheel => Row(Wheel);

    public int RequireLevelToUnlockAccessory => LevelOf(Accessory, 8);
    public int RequireLevelToUnlockSurvival => LevelOf(Survival, 10);
    public int RequireLevelToUnlockTrickMode => LevelOf(TrickMode, 22);
    public int RequireLevelToUnlockPVP => LevelOf(PVP, 30);
    public int RequireLevelToUnlockLadder => LevelOf(Ladder, 15);
    public int RequireLevelToUnlockRaid => LevelOf(Raid, 16);

    static DataUnlock? Find(int row) => ObjectDataManager.Instance?.dictionaryDataUnlock.GetValueOrDefault(row);

    static DataUnlock Row(int row) => Find(row) ?? new DataUnlock();

    static int LevelOf(int row, int otherwise) => Find(row)?.levelRequired ?? otherwise;

    // ---- what is open ----

    public bool CanUnlockBlackMarket => HasStar(BlackMarket);
    public bool CanUnlockAccessory => HasStar(Accessory);
    public bool CanUnlockSurvivalMode => HasStar(Survival);
    public bool CanUnlockTrickMode => HasStar(TrickMode);
    public bool CanUnlockPVPMode => HasStar(PVP);
    public bool CanUnlockLadder => HasStar(Ladder);
    public bool CanUnlockRaidMode => HasStar(Raid);

    static bool HasStar(int row) => Row(row).IsReached;

    // ---- what can be played; only fights against others ask for the stage, too ----

    public bool CanPlaySurvivalMode => HeroLevel >= RequireLevelToUnlockSurvival;
    public bool CanPlayTrickMode => HeroLevel >= RequireLevelToUnlockTrickMode;
    public bool CanPlayPVPMode => CanUnlockPVPMode && HeroLevel >= RequireLevelToUnlockPVP;
    public bool CanPlayLadder => CanUnlockLadder && HeroLevel >= RequireLevelToUnlockLadder;
    public bool CanPlayRaidMode => HeroLevel > 0;

    static int HeroLevel => GameManager.Instance.HeroLv.UILevel;
}
