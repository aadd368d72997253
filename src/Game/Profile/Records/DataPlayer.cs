using System.Text.Json.Serialization;

namespace Tavro.Profile;

/// <summary>What belongs to one created hero alone. Stored under the hero's slot id.</summary>
public sealed partial class DataPlayer
{
    [JsonInclude] string namePlayer = "";

    /// <summary>The name that opponents see; empty until one is chosen.</summary>
    public string namePVP = "";

    // The arena: standing, the current session's battles, and what is at stake in the running one.
    [JsonInclude] int eloWeek = 1000;
    [JsonInclude] int eloLifeTime = 1000;
    public int battleWin;
    public int battleLose;
    public int battleQuit;
    public int battleStreak;

    public int turnSurvivalWasPlay;
    public int turnSurvivalBuy;

    /// <summary>Started and not yet settled. Still set at the next search for an opponent, it was lost.</summary>
    public bool isPlayingBattlePVP;

    public bool isRequireChangeName;
    public int numberRequireChangeName;
    public int goldBet;
    public int soulBet;
    public string timeLastFindNext = "";
    public int numFindNextToday;

    public int numTurnBattleLadder = 50;
    public int numTurnBattleLadderBuyOnSeason;
    public int numTurnBattleLadderBuyLiveTime;
    public int lastSeasonLadder;

    /// <summary>The campaign stage lost last, difficulty × 1000000 + map × 1000 + stage; -1 after a win.</summary>
    public int stageIdLose = -1;

    public DataPersonalRecord dataPersonalRecord = new();

    [JsonPropertyName("_lvPlayer")] public int Level;
    [JsonPropertyName("_expPlayer")] public long Exp;

    /// <summary>Earlier versions kept stamina by hero; it joins the shared one when the hero is selected.</summary>
    [JsonPropertyName("_stamina")] public long Stamina;

    [JsonPropertyName("_soulStreak")] public int SoulStreak;
    public int maxSlotItem;

    public TimeInGame timePlayServival = TimeInGame.Never;

    /// <summary>Minutes and seconds.</summary>
    public Vector2 timeBestSurvival;

    public int roundBestTrickMode;

    // The results that a skipped battle repeats.
    public int skipTime;
    public int skipGold;
    public int skipSoul;
    public int skipExp;
    public int skipRoundTrickMode;
    public int skipTimeTrickMode;
    public int skipGoldTrickMode;
    public int skipSoulTrickMode;
    public int skipExpTrickMode;

    public int countPlayTrickMode;
    public TimeInGame? timePlayTrickMode;

    public DataItemEUEquip itemWeapon = new();
    public DataItemEUEquip itemArmor = new();
    public DataItemEUEquip itemRing = new();
    public DataItemEUEquip itemVong = new();

    public bool isPlayedServival;
    public bool isPlayedTrickMode;
    public bool isPlayedPVP;
    public bool isPlayedLadder;

    public List<SkillDataPlayer> skillData = [];

    public List<DataPowerUp> listDataPowerUpMap = [];
    public List<DataPowerUp> listDataPowerUpServival = [];
    public List<DataPowerUp> listDataPowerUpTrickMode = [];
    public List<DataPowerUp> listDataPowerUpPVPMode = [];

    /// <summary>Campaign progress of earlier versions; today the profile has it.</summary>
    [JsonPropertyName("listDataMap")] public List<MapDataLevel> ListDataMap = [];

    public List<int> countDataBuyShopLadder = [];
    [JsonInclude] List<int> ownedSkinsId = [];

    /// <summary>The worn costume, -1 for none.</summary>
    public int activeSkinId = -1;

    public List<int> claimedGrowUpPackageId = [];
    public List<int> claimedGrowUpPackageSkipId = [];
    public bool isBoughtGrowUpPackage;
    public bool isBoughtGrowUpPackageSkip;
    public bool isClickedGrowUpTab;

    /// <summary>The level, as shown, from which a level-up reward is next due; 0 in records that never had one.</summary>
    [JsonPropertyName("_bonusLevelUp")] public int bonusLevelUp;

    /// <summary>Told the new name.</summary>
    [JsonIgnore] public Action<string>? onNameChange;

    /// <summary>The whole record of a hero who has none yet, as far as the profile's list knows it.</summary>
    public static DataPlayer Create(DataCreatePlayerInfo entry) => new()
    {
        namePlayer = entry.Name,
        Level = entry.LvPlayer,
        Exp = (long)entry.ExpPlayer,
        itemWeapon = { id = entry.idPlayer, level = entry.LvWeapon },
        itemArmor = { id = entry.idPlayer, level = entry.LvArmor },
        itemRing = { level = entry.LvRing },
        itemVong = { level = entry.LvVong },
        activeSkinId = entry.isActiveSkin ? entry.activeSkinId : -1,
        bonusLevelUp = LevelBase.Displayed(entry.LvPlayer),
    };

    public string Name
    {
        get => namePlayer;
        set
        {
            if (namePlayer == value) return;
            namePlayer = value;
            onNameChange?.Invoke(value);
        }
    }

    public int EloWeek
    {
        get => eloWeek;
        set => eloWeek = Math.Max(value, 0);
    }

    public int EloLifeTime
    {
        get => eloLifeTime;
        set => eloLifeTime = Math.Max(value, 0);
    }

    public void ChangeElo(int by) => (EloLifeTime, EloWeek) = (EloLifeTime + by, EloWeek + by);

    public int BattleCount => battleWin + battleLose + battleQuit;

    public float WinRating => BattleCount < 1 ? 0.5f : (float)battleWin / BattleCount;

    public bool IsNamePVPEqualNamePlayer() => namePVP == namePlayer;

    /// <summary>The selected hero's name towards the arena server; empty while nobody is signed in.</summary>
    public static string GetPVPId()
    {
        var manager = GameManager.Instance;
        return manager.dataPlayerCreated.isLoggedGoogle ? manager.dataPlayerCreated.GetSocialId() + manager.selectedSlotId : "";
    }

    public int NumberTurnLadderAvailable => numTurnBattleLadder + numTurnBattleLadderBuyOnSeason;

    /// <summary>Free turns go before bought ones.</summary>
    public void SubTurnLadder()
    {
        ref var turns = ref (numTurnBattleLadder < 1 ? ref numTurnBattleLadderBuyOnSeason : ref numTurnBattleLadder);
        turns = Math.Clamp(turns - 1, 0, 9999);
    }

    /// <summary>The costumes of earlier versions, which numbered costume 7 as 10.</summary>
    public List<int> OwnedSkinsId
    {
        get
        {
            if (ownedSkinsId.Contains(10) && !ownedSkinsId.Contains(7))
            {
                ownedSkinsId.Add(7);
                ownedSkinsId.Remove(10);
            }
            return ownedSkinsId;
        }
        set => ownedSkinsId = value;
    }

    public void SortSkillData() => skillData.Sort(static (a, b) => a.indexSkill.CompareTo(b.indexSkill));
}
