/*
 * Sells packs of extra places for the part of the bag named by the static
 * ItemBuySlotUI.typeResource. The cells are filled once on waking, while the part's name is
 * refreshed at each opening. A purchase adds the places and takes the price together, then reports
 * success and closes the window.
 */
namespace Tavro.ItemsUI;

/// <summary>Sells more places for one part of the bag.</summary>
public sealed class PopupBuySlotInventoryController : AnimatorPanel
{
    public SceneObject parentItemBuy = null!;
    public BagPartView part = null!;

    public List<ItemBuySlotUI> itemBuySlotUI => parentItemBuy.GetAll<ItemBuySlotUI>(true);

    protected override void OnWake()
    {
        // Zip pairs by position and ends with the shorter list, so a cell without a pack keeps
        // null data and its click does nothing.
        foreach (var (cell, pack) in itemBuySlotUI.Zip(ObjectDataManager.Instance.accessoriesData.slotPurchaseData))
        {
            cell.Init(pack);
            cell.onBuySuccess = () => this.PostEvent(EventID.BuySlotInventorySuccess);
        }
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        part.Show(ItemBuySlotUI.typeResource);
    }
}

/// <summary>So many places for a price.</summary>
public sealed class ItemBuySlotUI : Component
{
    /// <summary>
    /// Shared by the cells rather than held by each, so it must be set before the window opens, as
    /// PopupFullSlot.OpenPopup does.
    /// </summary>
    static readonly WorldSlot<TypeResources> expanding = new(static () => TypeResources.Accessory);

    public Label txtCount = null!, txtPrice = null!;

    [Live] public SlotPurchaseData? data;

    public Action? onBuySuccess;

    /// <summary>The next purchase goes to the part of the bag in which this kind lies.</summary>
    public static TypeResources typeResource
    {
        get => expanding.Value;
        set => expanding.Value = value;
    }

    public void Init(SlotPurchaseData data)
    {
        this.data = data;
        txtCount.Text = $"+{data.slot}";
        txtPrice.Text = $"{data.price.value} {UtilityGame.SoulSymbol}";
    }

    public void OnClickBuySlot()
    {
        // A window that fades away can still be clicked.
        if (data is not { } pack || GetInParents<AnimatorPanel>() is not { IsOpened: true } window) return;
        if (!ResourcesUtil.Instance.CheckOrSuggest(pack.price)) return;
        // Taken once, so that the places added and the name in the closing message belong to the
        // same part.
        var group = new SlotGroup(typeResource);
        GameManager.Instance.Together(() =>
        {
            group.Add(pack.slot);
            ResourcesUtil.Instance.SubResource(pack.price, true);
        });
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
        onBuySuccess?.Invoke();
        window.Close();
        PopupManager.Instance.OpenNotification(UtilityGame.Format(Localize.GetLocalizedString("you_expand_invent"), pack.slot, group.Name));
    }
}
