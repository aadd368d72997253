namespace Tavro.HeroUI;

/// <summary>
/// The selected hero as the main menu knows it: its figure, its four pieces of equipment and the nodes of its skill tree. They
/// are read from the records once; from then on windows change them here, and they write themselves back.
/// </summary>
public sealed class MainMenuController : Component, IPreloads
{
    static readonly WorldSlot<MainMenuController?> _instance = new();

    /// <summary>Where the figure stands.</summary>
    public SceneObject posShowPlayer = null!;

    SkinPlayer? figure;
    Dictionary<EquipmentType, EquipmentStat>? _equipmentStatDict;
    SkillPlayer[]? _listSkillPlayer;

    /// <summary>Null outside the main menu.</summary>
    public static MainMenuController? Instance => _instance.Value.IfAlive() ?? (_instance.Value = World.Current.Scene.GetInChildren<MainMenuController>());

    static GameManager Manager => GameManager.Instance;

    public SkinPlayer Figure => figure ?? InstancePlayer();

    public Dictionary<EquipmentType, EquipmentStat> EquipmentStatDict => _equipmentStatDict ??= InitEquipmentStats();

    public SkillPlayer[] ListSkillPlayer => _listSkillPlayer ??= SkillPlayer.ReadTree();

    public void Preload(Preloader ahead)
    {
        if (SceneMainMenu.HasHero) SkinPlayer.Preload(ahead, Manager.selectedHeroId, Dress, atOnce: true);
    }

    protected override void OnWake()
    {
        if (!SceneMainMenu.HasHero) return;
        // Each piece and each node asks for a save as it takes its level.
        Manager.InOneSave(() =>
        {
            SetEquipmentStats();
            SetSkillPlayers();
        });
        this.RegisterListener(EventID.BuySkinSuccess, (_, _) => SetCurrentEquipment());
    }

    // ---- the figure ----

    SkinPlayer InstancePlayer()
    {
        figure = SkinPlayer.Make(Manager.selectedHeroId, posShowPlayer);
        SetCurrentEquipment();
        return figure;
    }

    /// <summary>The hero arrives.</summary>
    public void ShowPlayer() => Figure.PlayOnce(Figure.show);

    /// <summary>Answers whoever touches the hero.</summary>
    public void Greet() => Figure.PlayOnce("attack-1");

    /// <summary>Dresses the figure as the record says; also after it has tried something on.</summary>
    public void SetCurrentEquipment() => Dress(Figure);

    static void Dress(SkinPlayer figure)
    {
        var hero = Manager.currentDataPlayer;
        figure.UpdateInfoSkin(hero.itemWeapon.level, hero.itemArmor.level, hero.activeSkinId >= 0, hero.activeSkinId);
    }

    public void EquipSkin(int idSkin)
    {
        Manager.SetEquipSkin(idSkin);
        SetCurrentEquipment();
    }

    public void UnEquipSkin() => EquipSkin(-1);

    // ---- equipment ----

    Dictionary<EquipmentType, EquipmentStat> InitEquipmentStats()
    {
        Dictionary<EquipmentType, EquipmentStat> pieces = new()
        {
            [EquipmentType.Weapon] = new Weapon(Stat.StatType.PhysicalDamage, 0),
            [EquipmentType.Armor] = new Armor(Stat.StatType.PhysicalDefense, 0),
            [EquipmentType.Ring] = new Ring(Stat.StatType.Health, 0),
            [EquipmentType.Amulet] = new Armulet(Stat.StatType.CritRate, 0),
        };
        foreach (var piece in pieces.Values) piece.LevelEquip.OnLevelChange += EquipmentStatLevelUp;
        return pieces;
    }

    void EquipmentStatLevelUp(object sender, LevelChangeEventArgs args) => SetCurrentEquipment();

    public void SetEquipmentStats()
    {
        var hero = Manager.currentDataPlayer;
        EquipmentStatDict[EquipmentType.Weapon].LevelEquip.SetLevel(hero.itemWeapon.level);
        EquipmentStatDict[EquipmentType.Armor].LevelEquip.SetLevel(hero.itemArmor.level);
        EquipmentStatDict[EquipmentType.Ring].LevelEquip.SetLevel(hero.itemRing.level);
        EquipmentStatDict[EquipmentType.Amulet].LevelEquip.SetLevel(hero.itemVong.level);
    }

    public bool CanUpdateEquipment() => EquipmentStatDict.Values.Any(static piece => piece.CanUpdate());

    // ---- skills ----

    public void SetSkillPlayers()
    {
        foreach (var node in ListSkillPlayer)
            if (Manager.currentDataPlayer.skillData.Find(record => record.indexSkill == node.SkillIndex) is { isEquip: true } learnt)
                node.UpdateInfo(true, learnt.IsSelectIndex, learnt.indexSelectLineSkill, learnt.level);
    }

    public bool CanUpdateSkill() => SkillPlayer.CanRaiseAny(ListSkillPlayer);

    public bool CheckGoldUpdateSkill(int skillIndex) => ListSkillPlayer[skillIndex].CanPayWith(TypeResourcesValue.Gold);

    public bool CheckSoulUpdateSkill(int skillIndex) => ListSkillPlayer[skillIndex].CanPayWith(TypeResourcesValue.Soul);

    /// <summary>Of the skills that have been raised, in the tree's order.</summary>
    public List<int> GetEquipedSkillsId() => [.. from node in ListSkillPlayer where node.Level.Lv > 0 select node.Data.skillId];
}
