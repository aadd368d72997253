namespace Tavro.Heroes;

/// <summary>
/// A node of the selected hero's skill tree, for the menus: what its next level costs, whether that may be bought, and which way
/// the hero went from here. Whoever raises <see cref="Level"/> takes the price; the node writes the records.
/// </summary>
public sealed class SkillPlayer
{
    const int HighestLevel = 10, Unpayable = 9999;
    const float Leap = .8f;

    const int Gold = (int)TypeResourcesValue.Gold, Soul = (int)TypeResourcesValue.Soul;

    readonly SkillPlayer[] tree;

    /// <summary>Told the node's index and its level after every change.</summary>
    public Action<int, int>? updateUI;

    SkillPlayer(int index, SkillPlayer[] tree)
    {
        (SkillIndex, this.tree) = (index, tree);
        Resources.AddResource(Gold, 0);
        Resources.AddResource(Soul, 0);
        IsEquip = index == 0;
        if (Manager.currentDataPlayer?.skillData.Find(record => record.indexSkill == index) is { isEquip: true } learnt)
            UpdateInfo(true, learnt.IsSelectIndex, learnt.indexSelectLineSkill, learnt.level);
        // What was just read need not be written.
        Level.OnLevelChange += OnLevelUp;
    }

    /// <summary>The selected hero's tree as the records have it.</summary>
    public static SkillPlayer[] ReadTree()
    {
        var tree = new SkillPlayer[UtilityGame.MAX_SKILL];
        for (var i = 0; i < tree.Length; i++) tree[i] = new SkillPlayer(i, tree);
        return tree;
    }

    public int SkillIndex { get; }
    public SkillData Data => field ??= Design.GetSkillData(Manager.selectedHeroId, SkillIndex);
    public Skill SkillBase => field ??= Design.GetSkill<Skill>(Manager.selectedHeroId, SkillIndex)!;
    public LevelBase Level { get; } = new() { LevelMax = HighestLevel };

    /// <summary>The prices as they were at the last change of level.</summary>
    public ResourceCollection Resources { get; } = new();

    /// <summary>Learnt.</summary>
    public bool IsEquip { get; set; }

    public bool IsLock { get; set; }

    /// <summary>One of its followers was learnt, <see cref="IndexSelectLineSkill"/>, and that has closed the others.</summary>
    public bool IsSelectIndex { get; set; }

    public int IndexSelectLineSkill { get; set; }

    static GameManager Manager => GameManager.Instance;
    static ObjectDataManager Design => ObjectDataManager.Instance;

    IEnumerable<SkillPlayer> Prerequisites => Data.preConnectSkillIndex.Select(index => tree[index]);

    public void UpdateInfo(bool isEquip, int level)
    {
        IsEquip = isEquip;
        Level.SetLevel(level);
    }

    public void UpdateInfo(bool isEquip, bool isSelectIndex, int indexSelectLineSkill, int level)
    {
        UpdateInfo(isEquip, level);
        (IsSelectIndex, IndexSelectLineSkill) = (isSelectIndex, indexSelectLineSkill);
    }

    // ---- levels and prices ----

    public DataSkillLevel? GetDataSkillLevel(int level)
    {
        level = Math.Min(level, HighestLevel);
        if (level < SkillBase.DataLevel.Count) return SkillBase.DataLevel[level];
        Log.Error("Level is not valid to get data skill man: " + level);
        return null;
    }

    public DataSkillLevel? GetDataSkillCurrentLevel() => GetDataSkillLevel(Level.Lv);

    public DataSkillLevel? GetDataSkillNextLevel() => GetDataSkillLevel(Level.LevelNext);

    public int GoldUpgrade => Design.GetTier(SkillIndex, Level.Lv).goldUpgrade;
    public int SoulUpgrade => Design.GetTier(SkillIndex, Level.Lv).soulUpgrade;

    public int GetPriceUpgrade(TypeResources resourceUp, int id) => PriceIn(id) ?? Unpayable;

    int? PriceIn(int id) => id switch { Gold => GoldUpgrade, Soul => SoulUpgrade, _ => null };

    public void UpdateResources()
    {
        Resources.UpdateResource(Gold, GoldUpgrade);
        Resources.UpdateResource(Soul, SoulUpgrade);
    }

    // ---- what may be done ----

    public bool IsHighest => Level.Lv >= HighestLevel;

    /// <summary>The hero level that the next level of the skill asks for.</summary>
    public int HeroLevelNeeded => GetDataSkillCurrentLevel()?.nextlv ?? 0;

    /// <summary>Its level from which on it is ready far sooner. Null when it has leapt, or never does.</summary>
    public int? LevelOfLeap
    {
        get
        {
            var levels = SkillBase.DataLevel;
            for (var level = Level.Lv + 1; level < levels.Count; level++)
                if (levels[level].timeCoolDown < Leap * levels[level - 1].timeCoolDown) return level;
            return null;
        }
    }

    /// <summary>The hero level that its leap asks for.</summary>
    public int? HeroLevelOfLeap => LevelOfLeap is { } level ? SkillBase.DataLevel[level - 1].nextlv : null;

    bool IsHeroReady => Manager.HeroLv.UILevel >= GetDataSkillCurrentLevel()?.nextlv;

    public bool CheckLevelUpdateByGold() => IsHeroReady;

    public bool CheckLevelUpdateBySoul() => IsHeroReady;

    public bool CheckResourceUpdate(TypeResources resource, int id) => ResourcesUtil.Instance.CheckResource(resource, id, PriceIn(id) ?? 0);

    /// <summary>The hero has the level, and the player this price.</summary>
    public bool CanPayWith(TypeResourcesValue currency) => IsHeroReady && CheckResourceUpdate(TypeResources.Resources, (int)currency);

    public bool CanUpdate() => CanUpdate(false);

    bool CanUpdate(bool forGoldOnly) =>
        !IsHighest && (CanPayWith(TypeResourcesValue.Gold) || !forGoldOnly && CanPayWith(TypeResourcesValue.Soul));

    public bool CanRaise => CheckIsActive() && CanUpdate();

    public bool CanRaiseForGold => CheckIsActive() && CanUpdate(forGoldOnly: true);

    /// <summary>Learnt, and each further level brings only more experience or gold.</summary>
    public bool IsForIncome => IsEquip && SkillBase.TypeName is (SkillTypeName.AddExpRecieve or SkillTypeName.AddGoldDrop);

    public static bool CanRaiseAny(SkillPlayer[] tree) => Array.Exists(tree, static node => node.CanRaise);

    /// <summary>
    /// Of what gold pays for, a new skill is worth most, then a level of one that has a button, a leap before all: both cost less than a passive one far
    /// along. The basic attack gains little, and more of what only fills the purse wins no battle.
    /// </summary>
    public static SkillPlayer? BestToRaise(SkillPlayer[] tree) => tree.Where(static node => node.CanRaise).MinBy(static node =>
        (!node.CanPayWith(TypeResourcesValue.Gold), node.IsEquip, node.IsForIncome, node.SkillIndex == 0, node.SkillBase is not SkillActive,
            node.HeroLevelOfLeap != node.HeroLevelNeeded, node.GoldUpgrade, node.SkillIndex));

    /// <summary>Learnt, or the next on a way that is open.</summary>
    public bool CheckIsActive()
    {
        if (IsEquip) return true;
        if (IsLock || Prerequisites.FirstOrDefault(static node => node.IsSelectIndex || node.IsEquip) is not { } before) return false;
        return (!before.IsSelectIndex || before.IndexSelectLineSkill == SkillIndex) && IsHeroReady;
    }

    /// <summary>What can be learnt next to come nearer to this node, at last itself; none where a choice at a fork has closed the way.</summary>
    public IEnumerable<SkillPlayer> FirstOnTheWay =>
        Prerequisites.Where(IsOpenFrom).SelectMany(before => before.IsEquip ? [this] : before.FirstOnTheWay).Distinct();

    /// <summary>All that has still to be learnt before this node, by the cheapest way; nothing where the way is closed.</summary>
    public List<SkillPlayer> WayToHere => Prerequisites.Where(IsOpenFrom)
        .Select(static before => before.IsEquip ? [] : (List<SkillPlayer>)[.. before.WayToHere, before])
        .MinBy(static way => way.Sum(static node => node.GoldUpgrade)) ?? [];

    bool IsOpenFrom(SkillPlayer before) =>
        before.IsEquip ? !before.IsSelectIndex || before.IndexSelectLineSkill == SkillIndex : before.FirstOnTheWay.Any();

    /// <summary>Where the hero turned off from the way to this node.</summary>
    public SkillPlayer? Fork => IsEquip || FirstOnTheWay.Any() ? null : LastOnTheWay;

    SkillPlayer? LastOnTheWay =>
        Prerequisites.Select(static before => before.IsEquip ? before : before.LastOnTheWay).MaxBy(static node => node?.SkillIndex);

    /// <summary>What was learnt since, and has to go before another way can be taken from here.</summary>
    public IEnumerable<SkillPlayer> LearntSince => tree.Where(node => node.IsEquip && node.SkillIndex > SkillIndex);

    /// <summary>What the hero would have to give up first for this skill, which he could learn but for the way that he took.</summary>
    public SkillPlayer? FirstToUnlearn => IsHeroReady ? Fork?.LearntSince.LastOrDefault() : null;

    bool IsAlternative => !IsEquip && SkillBase is SkillActive && IsHeroReady && Fork is not null;

    /// <summary>A skill with a button in battles that the hero could have instead of another, by the shortest way back.</summary>
    public static SkillPlayer? OtherForBattles(SkillPlayer[] tree) =>
        tree.Where(static node => node.IsAlternative).MaxBy(static node => node.Fork!.SkillIndex);

    /// <summary>One more button in battles, for gold that is there.</summary>
    public static SkillPlayer? NewForBattles(SkillPlayer[] tree) =>
        NextForBattles(tree) is { } next && next.CanRaiseForGold ? next : null;

    /// <summary>The next skill that gets a button in battles; none when all on the hero's way are learnt.</summary>
    public static SkillPlayer? NextForBattles(SkillPlayer[] tree) =>
        tree.Where(static node => node is { IsEquip: false, SkillBase: SkillActive } && node.FirstOnTheWay.Any()).MinBy(static node => node.HeroLevelNeeded);

    /// <summary>The node beside this one at a fork where no way is taken yet.</summary>
    public SkillPlayer? WayClosedByLearning => IsEquip || !CheckIsActive()
        ? null
        : Prerequisites.Where(static before => before is { IsEquip: true, IsSelectIndex: false })
            .SelectMany(before => before.Data.connectSkillIndex.Where(index => index != SkillIndex)).Select(index => tree[index]).FirstOrDefault();

    // ---- what is shown ----

    /// <summary>Which of its ways was taken; the first where none was.</summary>
    public int GetIndexSelectLineSkill() => Math.Max(Array.IndexOf(Data.connectSkillIndex, IndexSelectLineSkill), 0);

    public string GetIconSkill() => SkillBase.SpriteName;

    public SoundClip? GetAudioClip() => SkillBase is SkillActive { Audio: not "" and var name } ? Templates.Current.Assets.Find<SoundClip>(name) : null;

    /// <summary>What the next level would do.</summary>
    public string GetDescription() => !IsLock && GetDataSkillNextLevel() is { } next ? SkillDescription.Of(SkillBase, next) : SkillBase.Description;

    public string GetInfoEnumPass(bool isPercent) => GetDataSkillNextLevel() is { } next ? SkillBase.GetInfoEnumPass(next, isPercent) : "";

    // ---- the records ----

    void OnLevelUp(LevelBase counter, LevelChangeEventArgs change)
    {
        UpdateResources();
        UpdateSkillDataPlayer();
        updateUI?.Invoke(SkillIndex, change.NewLevel);
    }

    public void UpdateSkillDataPlayer()
    {
        var record = Record();
        record.level = Level.Lv;
        record.isEquip = IsEquip = true;
        foreach (var before in Prerequisites) before.UpdateNoteData(SkillIndex);
        Manager.SaveDataPlayer();
    }

    /// <summary>Back to where it was before it was learnt; the ways that it had closed are open again.</summary>
    public void Unlearn()
    {
        // Any change of level counts as learning, so the rest has to follow it.
        Level.SetLevel(0);
        IsEquip = SkillIndex == 0;
        foreach (var node in Prerequisites.Append(this)) node.ForgetChoice();
        Manager.currentDataPlayer.skillData.Remove(Record());
        Manager.SaveDataPlayer();
    }

    void ForgetChoice()
    {
        var record = Record();
        record.indexSelectLineSkill = IndexSelectLineSkill = 0;
        record.IsSelectIndex = IsSelectIndex = false;
        if (!record.isEquip) Manager.currentDataPlayer.skillData.Remove(record);
    }

    /// <summary>Notes that the hero went on from here to this follower.</summary>
    void UpdateNoteData(int follower)
    {
        var record = Record();
        record.indexSelectLineSkill = IndexSelectLineSkill = follower;
        record.IsSelectIndex = IsSelectIndex = true;
    }

    /// <summary>Added to the hero's where it has none yet.</summary>
    SkillDataPlayer Record()
    {
        var hero = Manager.currentDataPlayer;
        if (hero.skillData.Find(record => record.indexSkill == SkillIndex) is { } found) return found;
        var added = new SkillDataPlayer(SkillIndex, Level.Lv, 0, IsEquip, false);
        hero.skillData.Add(added);
        hero.SortSkillData();
        return added;
    }
}
