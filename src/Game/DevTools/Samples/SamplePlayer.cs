namespace Tavro.DevTools;

/// <summary>
/// Somebody who has played up to a level, for whoever looks at a screen or tests it: a stage won for every level, with the
/// gear, skills and goods of that time. At level 1 the hero is as new as any.
/// </summary>
/// <param name="Level">As the player reads it.</param>
/// <param name="Branch">Which way was taken wherever the skill tree forks.</param>
public sealed record SamplePlayer(int Hero = 0, int Level = 35, int Branch = 0, LanguageType Language = LanguageType.English)
{
    const int LevelsPerSkill = 3, FirstLevelWithGoods = 8;

    /// <summary>The chain of offers stands still at a pack that no table has.</summary>
    const int NoPack = int.MaxValue;

    /// <summary>The mean level of the four pieces of gear, where it shall not be that of a well-off player.</summary>
    public float? Gear { get; init; }

    /// <summary>With this, every skill that the level allows is learnt, and raised as far as so much gold goes.</summary>
    public float? SkillGold { get; init; }

    /// <summary>Brings up what the title would and selects the first hero; where the profile has none, this one is made.</summary>
    public void Enter()
    {
        var manager = GameManager.Instance;
        if (!manager.IsLoaded) StartUp();
        TutorialUiManager.Instance.isTurnOffTutorial = true;
        manager.isTryingHero = false; // As a battle on trial, looked at before, leaves it; the server hears nothing of such a hero.
        var isNew = manager.dataPlayerCreated.listPlayerCreated.Count == 0;
        if (isNew) manager.CreateHero(Hero, "Marlow");
        manager.SelectPlayerStartGame(0);
        if (!isNew) return;
        KeepOffersAway();
        if (Level > 1) manager.Together(FitOut);
    }

    /// <summary>They would open their windows over whatever is being looked at.</summary>
    static void KeepOffersAway()
    {
        var manager = GameManager.Instance;
        manager.dataAccount.starterPackData.wasActive = true;
        manager.dataAccount.advancePackData.heroSkip = [.. ObjectDataManager.Instance.advancePackageData.Select(static pack => pack.hero!.id)];
        manager.dataPlayerCreated.UserLimitedOffer = new UserLimitedOffer { idPackCurrent = NoPack };
        manager.SaveDataPlayerCreated();
    }

    /// <summary>From the next main menu on, the timed offers come as to any player.</summary>
    public static void AllowOffers()
    {
        var manager = GameManager.Instance;
        manager.dataAccount.starterPackData.wasActive = false;
        manager.dataAccount.advancePackData = new UserAdvancePackData();
        manager.dataPlayerCreated.UserLimitedOffer = new UserLimitedOffer();
        manager.SaveDataToLocal();
    }

    void StartUp()
    {
        Preferences.SetInt(UtilityGame.FirstTime, UtilityGame.TRUE);
        // The news of this version are read, and of one before it: an update would have some to tell.
        foreach (var version in (string[])["0", UtilityGame.GetVersion()]) Preferences.SetInt(UtilityGame.NewVersion + version, UtilityGame.TRUE);
        LanguageManager.Instance.SetLanguageSelected();
        LanguageManager.Instance.SetLanguage(Language);
        if (ServerManager.Instance is null) World.Current.Kept.Add(nameof(ServerManager)).Add<ServerManager>();
        GameManager.Instance.LoadPlayerCreated();
        foreach (var start in SceneLoadData.ManagersInOrder(null)) start();
    }

    void FitOut()
    {
        var manager = GameManager.Instance;
        manager.UpdateLevelPlayer(Level - 1, 0);
        manager.currentDataPlayer.bonusLevelUp = manager.dataPlayerCreated.bonusLevelUp = Level;
        WinStages(Level - 1);
        Equip(Gear ?? Math.Min(Level / 3, UtilityGame.MAX_EQUIPMENT_LEVEL));
        Learn(SkillGold is null ? Level / LevelsPerSkill : UtilityGame.MAX_SKILL);
        if (SkillGold is { } gold) Economise(gold);
        if (Level >= FirstLevelWithGoods)
            ResourcesUtil.Instance.AddResource(
            [
                Item.Gold(250_000),
                Item.Soul(900),
                Item.Of(TypeResourcesValue.Skip, 3),
                .. Enumerable.Range(0, 12).Select(static id => new Item(TypeResources.Accessory, id, 1)),
            ]);
        manager.SaveDataToLocal();
    }

    /// <summary>The first so many stages on Normal, most of them with three stars.</summary>
    public static void WinStages(int count)
    {
        var maps = GameManager.Instance.dataPlayerCreated.listDataMap;
        for (var stage = 0; stage < Math.Min(count, MapLevelManager.Instance.listAllMap.Count * UtilityGame.MAX_STAGE_IN_MAP); stage++)
        {
            var (map, place) = Math.DivRem(stage, UtilityGame.MAX_STAGE_IN_MAP);
            if (map == maps.Count) maps.Add(new MapDataLevel());
            maps[map].UpdateDataState(TypeLevelMap.Normal, place, stage % 4 == 3 ? 2 : 3, 70, 70, 0, 0);
        }
    }

    static void Equip(float mean)
    {
        var (entry, hero) = (GameManager.Instance.GetDataCreatePlayerInfo(), GameManager.Instance.currentDataPlayer);
        entry.LvWeapon = hero.itemWeapon.level = (int)(mean + .75f);
        entry.LvArmor = hero.itemArmor.level = (int)(mean + .5f);
        entry.LvRing = hero.itemRing.level = (int)(mean + .25f);
        entry.LvVong = hero.itemVong.level = (int)mean;
    }

    void Learn(int count)
    {
        var tree = ObjectDataManager.Instance.GetSkillsConnection(Hero).listSkills;
        var learnt = GameManager.Instance.currentDataPlayer.skillData;
        learnt.Clear();
        for (var node = 0; learnt.Count < count;)
        {
            var ways = tree[node].connectSkillIndex;
            var next = ways.Length == 0 || learnt.Count == count - 1 ? 0 : ways[Math.Min(Branch, ways.Length - 1)];
            learnt.Add(new SkillDataPlayer(node, SkillLevel(node), next, true, next != 0));
            if ((node = next) == 0) return;
        }
    }

    /// <summary>Takes back what the level does not allow, and then the highest levels until the rest is paid for.</summary>
    void Economise(float gold)
    {
        var (design, learnt) = (ObjectDataManager.Instance, GameManager.Instance.currentDataPlayer.skillData);
        learnt.RemoveAll(skill => design.GetSkill<Skill>(Hero, skill.indexSkill)!.DataLevel[0].nextlv > Level);
        while (learnt.Sum(skill => Enumerable.Range(0, skill.level).Sum(level => PriceOf(skill, level))) > gold
               && learnt.Where(static skill => skill.level > 1).MaxBy(skill => PriceOf(skill, skill.level - 1)) is { } dearest)
            dearest.level--;

        int PriceOf(SkillDataPlayer skill, int level) => design.GetTier(skill.indexSkill, level).goldUpgrade;
    }

    int SkillLevel(int node) => Math.Max(ObjectDataManager.Instance.GetSkill<Skill>(Hero, node)!.HighestAt(Level), 1);
}
