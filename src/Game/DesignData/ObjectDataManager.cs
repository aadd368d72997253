namespace Tavro.DesignData;

/// <summary>
/// The door to everything that was designed: heroes, skills, equipment, enemies, items, shops, events. The build has
/// read the tables and written this whole; it is there as soon as the manager is.
/// </summary>
public sealed partial class ObjectDataManager : GeneralGameData
{
    public CSVDataSpecialEnemy dataSpecialEnemy = new();
    public Boss4SkillConfig boss4SkillConfig = new();
    public Boss4DropConfig boss4DropConfig = new();
    public InAppPurchaseHero inAppPurchaseHero = new();
    public SpinLuckyTrickModeData spinTrickModeData = new();
    public StatEnemyRoundData statEnemyRoundData = new();
    public RoundMapTrickModeData roundMapTrickModeData = new();
    public RateDropTrickMode rateDropTrickMode = new();
    public SpinDifficultMapData spinDifficultMapData = new();
    public SpinDifficultRewardData spinDifficultRewardData = new();

    /// <summary>By hero id.</summary>
    public List<IconPlayerInGame> listIconPlayerInGame = [];
    public SkillCollection skillCollection = new();
    public SkillPrice skillPrice = new();
    public HeroCollection heroCollection = new();
    public EquipmentCollection equipmentCollection = new();

    /// <summary>The time in which one point of stamina comes back.</summary>
    public TimeCoolDown maxTimeCDStamina = new(0, 0, 0);
    public TimeCoolDown maxTimeCDGift = new(0, 0, 0);
    public string[] lastName = [];
    public string[] firstName = [];
    public ManagerPVPData managerPvpData = new();
    public QuestData questData = new();
    public int goldNoAds = 1000;

    public StatsSkillBigBang statsSkillBigBang = new();
    public StatsSkillComboShoot statsSkillComboShoot = new();
    public StatsSkillMegaBomb statsSkillMegaBomb = new();
    public StatsSkillFlameThrower statsSkillFlameThrower = new();
    public StatsSkillUltraTechnology statsSkillUltraTechnology = new();
    public StatsSkillArrowRain statsSkillArrowRain = new();
    public StatsSkillChargeShot statsSkillChargeShot = new();
    public StatsSkillMultiShot statsSkillMultiShot = new();
    public StatsSkillSlideCombo statsSkillSlideCombo = new();
    public StatsSkillTyphoonBlow statsSkillTyphoonBlow = new();
    public StatsSkillGodOfWind statsSkillGodOfWind = new();
    public StatsSkillFireSpirit statsSkillFireSpirit = new();
    public StatsSkillEarthSpirit statsSkillEarthSpirit = new();
    public StatsSkillBlackHole statsSkillBlackHole = new();
    public StatsSkillChaos statsSkillChaos = new();
    public StatsSkillWindSpirit statsSkillWindSpirit = new();
    public StatsSkillVoidCreature statsSkillVoidCreature = new();

    public EventCoinMapData eventCoinMapData = new();
    public SpinHalloweenData spinHalloweenData = new();

    /// <summary>The enemies of each map, for the bestiary.</summary>
    public List<EnemyMapCollection> listEnemyCollection = [];

    /// <summary>The boss of each map.</summary>
    public List<int> listBossCollection = [];
    public CollectionAccessoryData collectionAccessoryDataByMap = new();
    public CollectionAccessoryData collectionAccessoryDataByMonster = new();
    public List<DataLevelEnemy> dataEnemyPVE = [];
    public List<DataLevelConfig> dataBossTutorials = [];
    public ImmortalBoss5Config immortalBoss5Config = new();
    public BonusLevelUp bonusLevelUp = new();
    public AccessoriesData accessoriesData = new();
    public NoelEventData dataNoelEvent = new();
    public Season seasonNoel = new(), seasonHaloween = new();

    protected override void OnWake() => DesignStore.Fill(this);
}

/// <summary>A hero's face and buttons in battle.</summary>
public sealed class IconPlayerInGame
{
    /// <summary>Names of pictures, all of them.</summary>
    public string avatar = "";
    public string attack = "";
    public string jump = "";
    public string dash = "";
}
