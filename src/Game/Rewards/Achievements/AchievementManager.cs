using static Tavro.Rewards.AchievementType;

namespace Tavro.Rewards;

/// <summary>What the player has achieved, and what of it is still to be claimed. Progress is read off the counters and the profile.</summary>
public sealed class AchievementManager : SingletonMonoDontDestroy<AchievementManager>
{
    /// <summary>The step of something that is either done or not, while it is not.</summary>
    const int NotDone = -1;

    /// <summary>The achievement of each campaign map, and how its rows are named.</summary>
    static readonly (AchievementType Type, string Name)[] maps =
    [
        (CavalrymanIsNothing, "cavalryman_is_nothing"), (ObnoxiousInsect, "obnoxious_insect"), (StopFallOnIce, "stop_fall_on_ice"),
        (CantBeBlowedByWind, "cant_be_blowed_by_wind"), (DragonSlayer, "dragon_slayer"), (InsectAgain, "insect_again"),
    ];

    static readonly (TypeLevelMap Level, string Numeral)[] difficulties =
    [
        (TypeLevelMap.Normal, "i"), (TypeLevelMap.Hard, "ii"), (TypeLevelMap.Extreme, "iii"), (TypeLevelMap.Nightmare, "iv"), (TypeLevelMap.Hell, "v"),
    ];

    List<AchievementCsv> achievements = [];

    public AchievementServer achievementServer => Object.GetOrAdd<AchievementServer>();

    static GameManager Manager => GameManager.Instance;

    static List<AchievementCsv> Rows => ObjectDataManager.Instance.listAchievement;

    public override void Init() => achievements = [];

    /// <summary>The main menu has opened.</summary>
    public void StartLoad()
    {
        // A backup may have been brought back, or betting unlocked, since the list was made.
        achievements = [];
        achievementServer.SyncAllAchievement();
    }

    /// <summary>One row of each kind: the first that is not claimed, or else the last.</summary>
    public List<AchievementCsv> GetListAchievementCurrent(bool isRefresh = false)
    {
        if (!isRefresh && achievements.Count > 0) return achievements;
        var mayBet = Manager.dataAccount.betData.IsEnable;
        var shown = Rows.Where(row => (!row.IsRewarded || row.isLastOfType) && (mayBet || row.type is not (GoodGambler or UnluckyMan)));
        return achievements = [.. shown.DistinctBy(static row => row.type)];
    }

    /// <summary>What is to be claimed for a campaign map's last stage, if anything is.</summary>
    public Item? DueForMap(int map) =>
        GetListAchievementCurrent(true).Find(row => row.type == maps.ElementAtOrDefault(map).Type && row.IsCanReward)?.reward;

    /// <summary>All that is reached, with the steps that only a claim brings into the list.</summary>
    List<AchievementCsv> Due => [.. GetListAchievementCurrent(true).SelectMany(static first => Rows.Where(row => row.type == first.type && !row.IsRewarded)
        .TakeWhile(static row => row.IsCanReward))];

    static List<UserQuestState> DueQuests => Manager.dataAccount.questData.allQuestState.FindAll(static quest => quest.IsCanClaim);

    public int DueDeeds => Due.Count + DueQuests.Count;

    /// <summary>What <see cref="ClaimAll"/> would pay.</summary>
    public List<Item> DueRewards =>
    [
        .. Due.Select(static row => row.reward),
        .. DueQuests.SelectMany(static quest => quest.Row!.GetReward(Manager.dataAccount.questData.levelRewardQuest).allItem),
    ];

    public int DueSoul => DueRewards.Where(static item => item is { type: TypeResources.Resources, id: (int)TypeResourcesValue.Soul })
        .Sum(static item => item.value);

    /// <summary>Claims all achievements and quests that are done.</summary>
    public void ClaimAll() => Manager.InOneSave(() =>
    {
        foreach (var row in Due)
        {
            ClaimAchievement(row.id);
            AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventAchievementComplete, row.name);
        }
        foreach (var quest in DueQuests) Manager.questManager.ReceiveQuestReward(quest.id);
    });

    /// <summary>Pays once. Whether the row is reached is for the caller to ask.</summary>
    public void ClaimAchievement(int id)
    {
        var claimed = Manager.dataAccount.achievementData.achievementClaimed;
        if (!claimed.Contains(id))
            Manager.Together(() =>
            {
                claimed.Add(id);
                var rows = Rows.ElementAtOrDefault(id) is { } placed && placed.id == id ? [placed] : Rows.FindAll(row => row.id == id);
                foreach (var row in rows) ResourcesUtil.Instance.AddResource(row.reward, true);
            });
        GetListAchievementCurrent(true);
        if (SceneMainMenu.controls is { } menu) menu.isCanRewardDaAchievement = false;
        achievementServer.AchievementProgress_onProgressComplete();
        this.PostEvent(EventID.UpdateAchievementProcess);
    }

    // ---- steps ----

    public int GetCurrentStepAchievement(AchievementCsv achievement)
    {
        var counter = GameCounter.Instance;
        var counters = counter.allTimeCounterData;
        return achievement.type switch
        {
            Level => Manager.dataPlayerCreated.bonusLevelUp,
            Perfectionism => MapLevelManager.Instance.GetMapStar(),
            MonsterHunter => counter.GetAllTimeTypeKilledMonsterCount(),
            Combative => counter.GetAllTimeKilledMonstersCount(),
            GenerousMan => (int)Math.Min(counters.SpenedSoul, int.MaxValue),
            Bloodthirsty => GetLevelMaxEquipment(EquipmentType.Weapon),
            FearOfDeath => GetLevelMaxEquipment(EquipmentType.Armor),
            Immortal => GetLevelMaxEquipment(EquipmentType.Ring),
            Artificer => GetLevelMaxEquipment(EquipmentType.Amulet),
            PerfectArmed => LevelsOfEquipment.Min(),
            CombatExpert => counters.PassPVEBattleCount,
            BecomeAGod => Step(difficulties.All(static one => IsCompleted(one.Level, MapLevelManager.Instance.listAllMap.Count - 1))),
            BattleTime => counters.PassPVPBattleCount,
            GoodGambler => counters.WinPVPBattleInBetCount,
            UnluckyMan => counters.LosePVPBattleInBetCount,
            RoadToGlory => counters.BestPVPRank < 1 ? AllTimeCounterData.NoRank : counters.BestPVPRank,
            _ => StepOfMap(achievement) ?? (achievement.isIncremental ? 0 : NotDone),
        };
    }

    static int? StepOfMap(AchievementCsv achievement)
    {
        var map = Array.FindIndex(maps, one => one.Type == achievement.type);
        if (map < 0) return null;
        foreach (var (level, numeral) in difficulties)
            if (achievement.idString == $"achievement_{maps[map].Name}_{numeral}")
                return Step(IsCompleted(level, map));
        return null;
    }

    static bool IsCompleted(TypeLevelMap level, int map) => MapLevelManager.Instance.IsCompletedMap(level, map);

    static int Step(bool isDone) => isDone ? 1 : NotDone;

    /// <summary>The highest level of such a piece that any hero has, as the player reads it; 0 without a hero.</summary>
    public static int GetLevelMaxEquipment(EquipmentType type) => Manager.dataPlayerCreated.listPlayerCreated.Select(hero => type switch
    {
        EquipmentType.Weapon => LevelBase.Displayed(hero.LvWeapon),
        EquipmentType.Armor => LevelBase.Displayed(hero.LvArmor),
        EquipmentType.Ring => LevelBase.Displayed(hero.LvRing),
        EquipmentType.Amulet => LevelBase.Displayed(hero.LvVong),
        _ => 0,
    }).Prepend(0).Max();

    /// <summary>The same for each of the four pieces.</summary>
    public static IEnumerable<int> LevelsOfEquipment =>
        new[] { EquipmentType.Weapon, EquipmentType.Armor, EquipmentType.Ring, EquipmentType.Amulet }.Select(GetLevelMaxEquipment);
}
