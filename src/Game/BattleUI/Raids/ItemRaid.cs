/*
 * Draws one stage of a raid as a row, with its demands, its buttons and a cell for each reward.
 * ControlUIRaidInfo fills a row through Init and later calls ShowTurns alone when only the turns
 * have changed. Play goes back through the callback given to Init, and skip through the parent
 * window, which does the checking and paying for both. A reward cell shows picture and amount, and
 * opens details for materials and fragments.
 */
namespace Tavro.BattleUI;

/// <summary>The row of one stage of a raid.</summary>
public sealed class ItemRaid : Component
{
    /// <summary>More rewards than this are shown smaller.</summary>
    const float RewardsInRow = 3;

    public Label lbNumber = null!, lbBattleP = null!, lbStamina = null!, lbLevelRequier = null!;
    public SceneObject btnPlay = null!, btnRequier = null!, btnSkip = null!, skipNotifi = null!, sellsTurns = null!;
    public CellList grid = null!;

    [Live] public int mapId, stageId;
    [Live] public RaidLevel raidLevel = null!;
    [Live] public Action? onClickPlay;

    /// <summary>It has been won once.</summary>
    public bool CanSkip => GameManager.Instance.dataPlayerCreated.GetBestTimeRaid(mapId).ElementAtOrDefault(stageId) != 0;

    public void Init(RaidLevel raidLevel, int mapId, int stageId, Action? onClickPlay)
    {
        (this.raidLevel, this.mapId, this.stageId, this.onClickPlay) = (raidLevel, mapId, stageId, onClickPlay);
        // Stages are counted from 0 but named and shown from 1, so index 0 is "stage1".
        Object.Name = $"stage{stageId + 1}";
        (lbNumber.Text, lbBattleP.Text, lbStamina.Text) = ($"{stageId + 1}", $"{raidLevel.battleP} BP", $"-{UtilityGame.STAMINA_RAID}");
        // An open stage shows the play button, a closed one the level it asks for. Skipping also
        // needs a best time other than 0, and a stage beyond the end of the recorded times counts
        // as 0.
        var isOpen = GameManager.Instance.HeroLv.UILevel >= raidLevel.levelRequier;
        (btnPlay.Active, btnRequier.Active, btnSkip.Active, skipNotifi.Active) = (isOpen, !isOpen, isOpen && CanSkip, false);
        ShowTurns();
        lbLevelRequier.Text = BattleTexts.Level(raidLevel.levelRequier);
        grid.Show(raidLevel.reward, static (ItemRewardRaid cell, Item reward) => cell.Init(reward));
        // Up to three rewards keep full size, since the divisor is at least 3; six are drawn at 3
        // / 6, half the size.
        grid.Object.LocalScale = new Vector2(RewardsInRow / Math.Max(grid.Count, RewardsInRow));
    }

    /// <summary>Without a turn both buttons first sell one, or say why there is none to be had.</summary>
    public void ShowTurns()
    {
        var (hasTurn, canBuy) = (RaidTurns.Left(mapId) > 0, RaidTurns.ForSale(mapId) > 0);
        // With no turn left but some for sale, the offer shows, play looks normal and skip looks
        // off. With none for sale either, the offer is hidden and both look off. Only the looks
        // change, so a click still reaches CanPay, which opens the offer.
        sellsTurns.Active = !hasTurn && canBuy;
        (btnPlay.Get<Button>()!.LooksOff, btnSkip.Get<Button>()!.LooksOff) = (!hasTurn && !canBuy, !hasTurn);
    }

    public void OnClickPlay() => onClickPlay?.Invoke();

    /// <summary>
    /// The row must sit below a ControlUIRaidInfo, as the skip is looked up there and not handed
    /// in.
    /// </summary>
    public void OnClickSkip() => GetInParents<ControlUIRaidInfo>()!.Skip(stageId);

    public void OnClickSkipNoti() => SceneMainMenu.controls!.controlsUI.OpenInfoPopup(
        Localize.GetLocalizedString("notification_skip_battle_info"), Localize.GetLocalizedString("notification_skip_pve"), 50);

    // A layout may bind these; Init has filled the row, and its cells answer for themselves.
    public static void UpdateUI(int mapId) { }

    public static void OnClickMaterial() { }

    public static void OnClickAccessory() { }
}

/// <summary>One thing that a raid's stage pays.</summary>
public sealed class ItemRewardRaid : Component
{
    const int IconSize = 70;

    public Sprite icon = null!;
    public Label lbNumber = null!;

    [Live] public Item data = null!;

    static ObjectDataManager Design => ObjectDataManager.Instance;

    /// <summary>
    /// An item without a picture of its own keeps the one the cell already has. The data is stored
    /// before IsThing is asked, because that reads it.
    /// </summary>
    public void Init(Item item)
    {
        (data, icon.Image) = (item, PictureOf(item) ?? icon.Image);
        UtilityGame.FixSprite(icon, IconSize, IconSize);
        lbNumber.Text = UtilityGame.ConvertKMT(item.value);
        // A click is taken only in the main menu, and only for things that have a details window.
        Get<Button>()!.Enabled = SceneMainMenu.controls is not null && IsThing;
    }

    /// <summary>
    /// The id is a TypeResourcesValue only if the type is Resources. The arms test both together,
    /// so a material whose id happens to equal that of gold still reaches the last arm. Null comes
    /// back for other resources and for things without data.
    /// </summary>
    public static SpriteImage? PictureOf(Item item) => (item.type, (TypeResourcesValue)item.id) switch
    {
        (TypeResources.Resources, TypeResourcesValue.EXP) => Design.atlasInApp.GetSprite("bonusexp"),
        (TypeResources.Resources, TypeResourcesValue.Gold) => Design.atlasInApp.GetSprite("small_gold"),
        (TypeResources.Resources, _) => null,
        _ => AccessoriesHelper.GetItemData(item.type, item.id) is { } thing ? Design.GetIconAccessory(thing.spriteName) : null,
    };

    bool IsThing => data.type is TypeResources.Materials or TypeResources.FragmentRarityAccessory;

    /// <summary>On a battle's result there is no window to tell more.</summary>
    public void OnClickItem()
    {
        if (SceneMainMenu.controls?.controlsUI is not { } menu || !IsThing) return;
        menu.controllerPanel.OpenPopupAndKeepParent(TypeWindowInMainMenu.PopupInfoItemInventory);
        // IsThing has let through just two types, so whatever is not a material here is a
        // fragment.
        if (data.type == TypeResources.Materials) menu.popupInventoryController!.InitMaterial(AccessoriesHelper.GetMaterialsData(data.id), false);
        else menu.popupInventoryController!.InitFragmentAccessoryRandomInfo(AccessoriesHelper.GetFragmentRarityData(data.id));
    }
}

/// <summary>An amount of one thing that a raid pays.</summary>
public sealed record RewardRaidData(TypeResources typeResources, int id, int count);
