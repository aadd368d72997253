using System.Text.Json.Serialization;

namespace Tavro.Profile;

/// <summary>
/// What an installation has and all its heroes share. The stored text names every field as it stands here, in this
/// order, and so do the players' files: names and order stay.
/// </summary>
public sealed partial class DataCreatePlayer
{
    // What the registry holds of these currencies, copied in before every save. At the start they count over the bag.
    public long _gold;
    public long _gems;
    public long _skips;
    public long _coinNormal;
    public long _coinVip;
    public int _ladderPoint;

    // The prize wheels.
    [JsonInclude] int _luckyPointNormal;
    [JsonInclude] int _luckyPointVip;
    [JsonInclude] int _idSpinNormal;
    [JsonInclude] int _idSpinVip;

    /// <summary>The lasting multiplier of experience, from the membership.</summary>
    public int ratioExp = 1;

    public int ratioGold = 1;

    public List<int> characterUnlocks = [];
    public DataSkinHeroManager dataSkinHeroes = new();

    // The bag, and the form that it had in earlier versions.
    public InventoryOld inventory = new();
    public bool isConvertInventory;
    public bool isClamFirstPurchase;
    [JsonPropertyName("inventoryNew")] public Inventory Inventory = new();

    [JsonInclude] UserLimitedOffer? _userLimitedOffer;

    /// <summary>The multiplier of experience for a time; the preferences know until when.</summary>
    public int limitedRatioExp;

    public int limitedRatioGold;

    /// <summary>The created heroes, oldest first.</summary>
    public List<DataCreatePlayerInfo> listPlayerCreated = [];

    /// <summary>Daily rewards collected, at most 30.</summary>
    public int dayCollectR;

    // Stamps of the server's clock, except for the free gift's, which is the device's.
    public TimeInGame timeCollect = TimeInGame.Never;
    public TimeInGame? timeBackupData;
    public TimeInGame timeGift = TimeInGame.Never;
    public TimeInGame? firstTimeEnterGame;
    public TimeInGame? lastTimeClaimPlayGift;
    public TimeInGame timeGiftDailyRewardVip = TimeInGame.Never;
    public TimeInGame? lastTimeLogin;
    public TimeInGame? lastWeekLogin;

    // Who has signed in.
    public bool isLoggedGoogle;
    public string? idGoogle;
    public string? nameGoogle;
    public string? emailGoogle;
    public string? urlAvatar;
    public bool isLoggedFacebook;

    // A gift code brought costume 7 to hero 0, or to hero 1.
    public bool isHuyetNguyetnv1;
    public bool isHuyetNguyetnv2;

    public List<InvestmentPlayerPrefData> listInvestmentPlayerPrefData = [];
    public TypePremiumUser lastPremiumUser;

    // Hundredths.
    [JsonInclude] int ratioBetLimit = 100;
    [JsonInclude] int ratioBetLose = 100;

    [JsonInclude] int _multiRewardVideo = 1;

    /// <summary>Purchases in the pumpkin shop, by the id of what was bought.</summary>
    public List<int> listHaloweenPumkinShopItemBuyTimes = [];

    public List<int> listNoelShopItemBuyTimes = [];

    // Money spent: in all, during the event, and when the event's bank was last emptied.
    public float accumulateSpendLocal;
    public float accumulateSpendLocalEvent;
    public float moneyBankLastReceive;

    // Places in the bag: free ones by level, those bought when the bag was one, and those bought by group.
    public int slotInventoryUnlockFree;
    public int slotInventoryPurchase;
    [JsonInclude] int slotAccessoryPurchase;
    public int slotVipUnlock;

    /// <summary>There is an account record beside this one.</summary>
    public bool isHasDataAccount;

    public int countVideoMainInDay;

    /// <summary>The device's time from which the next point of stamina is counted.</summary>
    public TimeInGame timeSaveStamina = TimeInGame.Never;

    public List<int> chestFreeOnday = [];

    /// <summary>Seconds of automatic play that are left.</summary>
    public int timeAutoTotal;

    public bool isConvertDataPVE;
    public bool isRestoreEnable = true;

    /// <summary>The highest tier of membership that was reported.</summary>
    public int premiumuserLastTraking;

    // Kept by the account today.
    public int currentFistGift;
    public List<int> winLadder = [];
    public int currentLadderSeason;
    public List<int> allRewardLadderReceived = [];

    /// <summary>The campaign, map by map.</summary>
    public List<MapDataLevel> listDataMap = [];

    [JsonInclude] int slotMaterialPurchase;
    [JsonInclude] int slotOtherPurchase;
    [JsonInclude] List<int> turnRaid = [];
    [JsonInclude] List<int> turnRaidBuy = [];

    /// <summary>The highest level, as shown, whose reward any hero was given.</summary>
    [JsonPropertyName("_bonusLevelUp")] public int bonusLevelUp;

    [JsonInclude] List<int> _listBestTimeGold = [];
    [JsonInclude] List<int> _listBestTimeExp = [];
    [JsonInclude] List<int> _listBestTimeItem = [];

    public DataCreatePlayer() { }

    /// <summary>The chain of offers, which begins with the first look at it once the server has told the time.</summary>
    public UserLimitedOffer UserLimitedOffer
    {
        get
        {
            if (_userLimitedOffer is not null) return _userLimitedOffer;
            _userLimitedOffer = new UserLimitedOffer();
            if (UtilityGame.haveTimeServer) _userLimitedOffer.NextPack(UtilityGame.TimeServerNow, 0);
            return _userLimitedOffer;
        }
        set => _userLimitedOffer = value;
    }

    /// <summary>The new player's last gift was claimed.</summary>
    public bool isClamNewPlayerGift =>
        GameManager.Instance.dataAccount.playGiftData.currentGift >=
        ObjectDataManager.Instance.newPlayGiftData.Count;
}
