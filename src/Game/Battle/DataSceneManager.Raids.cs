namespace Tavro.Battle;

/// <summary>A raid's prize waits in the preferences until the main menu pays it, so that it outlasts the program; it waits for the hero who won it.</summary>
public sealed partial class DataSceneManager
{
    const int StagesOfKey = 1000;

    public int idModeRaid;
    public int idStageRaid;

    static string PrizeKey => UtilityGame.KeyRaidPrize + GameManager.Instance.selectedSlotId;

    /// <summary>Setting it notes the stage that the two ids name then; the next save keeps it.</summary>
    [Live]
    public bool isWinRaid
    {
        get => Preferences.HasKey(PrizeKey);
        set
        {
            if (value) Preferences.SetInt(PrizeKey, idModeRaid * StagesOfKey + idStageRaid);
            else Preferences.DeleteKey(PrizeKey);
        }
    }

    /// <summary>What the stage that was won pays; nothing where the tables have lost it since.</summary>
    public List<Item> RaidPrize
    {
        get
        {
            var (raid, stage) = Math.DivRem(Preferences.GetInt(PrizeKey), StagesOfKey);
            return isWinRaid ? MapLevelManager.Instance.listRaidMap.ElementAtOrDefault(raid)?.listMapState.ElementAtOrDefault(stage)?.reward ?? [] : [];
        }
    }
}
