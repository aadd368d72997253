/*
 * Joins four equipment cards to the equipment stats held by MainMenuController, and carries out
 * the upgrades that the cards ask for. InitLogic wires both directions: a card's click comes here,
 * and a stat's updateUI goes straight to its card. A paid upgrade is checked, booked as one step
 * through Together, and then celebrated on card, figure and light. The figure is dressed by gear
 * levels alone, so a raised weapon or armour can be seen.
 */
namespace Tavro.HeroUI;

/// <summary>The window in which the four pieces of equipment are raised, with the hero who wears them in the middle.</summary>
public sealed class ControlUIUpdateChar : AnimatorPanel
{
    public TypeUIUpdateChar weapon = null!, armor = null!, ring = null!, armulet = null!;
    public HeroStand stand = null!;
    public Skeleton heroLight = null!;

    /// <summary>For a piece that has taken a new shape.</summary>
    public Cheer newLook = null!;

    public Label heroLevel = null!, attack = null!, defence = null!, health = null!;

    /// <summary>Tells whoever misses his costume here, or his new gear elsewhere, why; with a way to take it off.</summary>
    public SceneObject beneath = null!;

    Dictionary<EquipmentType, TypeUIUpdateChar> _uiEquipmentDict = [];
    Dictionary<EquipmentType, EquipmentStat> _equipmentStatDict = [];

    static GameManager Game => GameManager.Instance;

    protected override void OnWake() => InitLogic();

    public void InitLogic()
    {
        // Without the main menu both dictionaries stay empty, so OnDestroyed has nothing to undo.
        if (MainMenuController.Instance is not { } model) return;
        _equipmentStatDict = model.EquipmentStatDict;
        // Each card needs an equipmentType of its own; a duplicate makes ToDictionary throw.
        _uiEquipmentDict = new[] { weapon, armor, ring, armulet }.ToDictionary(static row => row.equipmentType);
        foreach (var (type, row) in _uiEquipmentDict)
        {
            row.onClickUpgrade += OnClickUpgrade;
            _equipmentStatDict[type].updateUI += row.UpdateUI;
        }
        this.RegisterListener(EventID.LevelUp, (sender, change) => OnHeroLevelChange(sender, (LevelChangeEventArgs)change!));
        // Runs after the cards have subscribed, so that any updateUI raised here reaches them.
        Game.InOneSave(model.SetEquipmentStats);
    }

    /// <summary>
    /// The stats come from the main menu, so the cards are taken off their events when this window
    /// goes.
    /// </summary>
    protected override void OnDestroyed()
    {
        foreach (var (type, row) in _uiEquipmentDict) _equipmentStatDict[type].updateUI -= row.UpdateUI;
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        heroLevel.Text = $"{Game.HeroLv.UILevel}";
        beneath.Active = Game.GetDataCreatePlayerInfo().isActiveSkin;
        Dress();
        ShowGrowth();
    }

    void ShowGrowth()
    {
        var stats = Game.GetHeroStat();
        attack.Text = $"{stats[Stat.StatType.PhysicalDamage]}";
        defence.Text = $"{stats[Stat.StatType.PhysicalDefense]}";
        health.Text = $"{stats[Stat.StatType.Health]}";
    }

    /// <summary>A costume would hide what is paid for here.</summary>
    void Dress() => stand.Show(Game.selectedHeroId, Game.currentDataPlayer.itemWeapon.level, Game.currentDataPlayer.itemArmor.level);

    /// <summary>
    /// The figure needs no new dressing, because Dress has already shown it without the costume.
    /// </summary>
    public void TakeOffCostume()
    {
        MainMenuController.Instance!.UnEquipSkin();
        beneath.Active = false;
        heroLight.Play(0, TypeUIUpdateChar.Effect);
    }

    public void OnHeroLevelChange(object? sender, LevelChangeEventArgs args)
    {
        heroLevel.Text = $"{LevelBase.Displayed(args.NewLevel)}";
        // The cards need the hero's level too, since it limits how far a piece may be raised.
        foreach (var row in _uiEquipmentDict.Values) row.OnLevelHeroChange(sender, args);
    }

    public void OnClickUpgrade(EquipmentType type, TypeResources resourceType, int idResource)
    {
        var (piece, row) = (_equipmentStatDict[type], _uiEquipmentDict[type]);
        // The price is fixed before the level rises, so what was checked is also what is
        // subtracted.
        var price = new Item(resourceType, idResource, piece.Resources.GetResource(idResource));
        if (!Costs.Check(price)) return;
        // UpdateUI overwrites Look, so the old one is kept for comparison: going from 2 to 3
        // counts as a new look, staying at 2 does not.
        var look = row.Look;
        Game.Together(() =>
        {
            GameCounter.Instance.AddUpgradeItemTime(type, 1);
            piece.IncreaseLevel();
            ResourcesUtil.Instance.SubResource(price, true);
        });
        AnalyticManager.LogEventUserBehaviour(
            FireBaseManager.EventUpgradeEquipmentItem, $"{type}", piece.LevelEquip.LevelNext, $"{resourceType}_{idResource}");
        GrowthPrice.PlaySound(price);
        row.Celebrate();
        ShowGrowth();
        Celebrate(row.Look != look);
    }

    void Celebrate(bool isNewLook)
    {
        // Dressing comes first: it shows the new level, and it sets stand.Shown, which is used
        // below without a null check.
        Dress();
        heroLight.Play(0, TypeUIUpdateChar.Effect);
        if (!isNewLook) return;
        newLook.Play();
        stand.Shown!.PlayOnce(stand.Shown.victory[0]);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
    }

    /// <summary>For nothing, as a gift code may ask.</summary>
    public void SetLevel(int level)
    {
        Game.Together(() =>
        {
            foreach (var piece in _equipmentStatDict.Values) piece.LevelEquip.SetLevel(level);
        });
        Dress();
    }

    /// <summary>
    /// False for each type until InitLogic has found the main menu and filled the dictionary.
    /// </summary>
    public bool ContainEquipment(EquipmentType type) => _uiEquipmentDict.ContainsKey(type);

    public void ShowNumbers() => ControlUIHeroNumbers.Show();

    public void OnClickCloseButton() => Close();
}
