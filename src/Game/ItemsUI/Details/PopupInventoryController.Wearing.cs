using System.Numerics;

namespace Tavro.ItemsUI;

/// <summary>An accessory that the hero wears, and would give up for another.</summary>
public sealed class WornCell : Component
{
    public Sprite icon = null!;
    public RarityFrame frame = null!;
    public Label name = null!;

    /// <summary>What he would lose.</summary>
    public Label stat = null!;

    ItemAccessories item = null!;
    Action<ItemAccessories> onClick = null!;

    public void Show(ItemAccessories item, Action<ItemAccessories> onClick)
    {
        (this.item, this.onClick) = (item, onClick);
        var data = AccessoriesHelper.GetAccessoryData(item.idItem);
        icon.ShowItem(data, frame, null);
        name.Text = data.NameLocalize;
        stat.Text = data.GetStat(item.level);
    }

    public void Click() => onClick(item);
}

/// <summary>Accessories and recipes that the player owns, and who may wear them. Whoever opened the window does the equipping.</summary>
public sealed partial class PopupInventoryController
{
    /// <summary>Around the properties.</summary>
    static readonly Vector4 aboveNote = new(0, 53, 0, 0), aboveWorn = new(0, 154, 0, -22);

    public Button? btnEquip, btnUnEquip;

    /// <summary>Both places are taken, but to free one would not help: says from which level the thing can be worn.</summary>
    public Label? tooYoung;

    /// <summary>Takes its place where one of those that are worn can give way, and offers them.</summary>
    public SceneObject? insteadOf;

    public CellList? worn;

    /// <summary>Lies over the accessory in the hidden test mode, and raises its level.</summary>
    public SceneObject? cheat;

    public Action? onEquip, onUnEquip;

    /// <summary>Gets what is to be taken off for it.</summary>
    public Action<ItemAccessories>? onSwap;

    static GameManager Game => GameManager.Instance;

    public void InitIAccessory(ItemAccessoryUI item, Action? onEquip, Action? onUnEquip, Action<int>? onSell)
    {
        (this.onEquip, this.onUnEquip, this.onSell) = (onEquip, onUnEquip, onSell);
        var (data, level) = (item.data, item.item!.level);
        Show(TypeResources.Accessory, data, item.item, data.rarity, UtilityGame.Text("tier", level));
        ShowStat(data, level);
        cheat?.Active = Game.isTest;
        priceSell.value *= level + 1;
        Offer(btnOptain);
        Offer(btnSell, !item.isEquip ? null : item.isEquipCurentSlot ? Localize.GetLocalizedString("sell_worn") : WornAlready(item));
        if (item.isEquipCurentSlot)
        {
            Offer(btnUnEquip);
            return;
        }
        var hasPlace = Game.GetCurrDataPlayerCreated().IdAccessory.Exists(static worn => worn < 0);
        var hindrance = hasPlace ? Hindrance(item) : WrongHero(data) ?? WornAlready(item);
        Note(hindrance);
        if (hasPlace || hindrance is not null)
        {
            Offer(btnEquip, hindrance);
            return;
        }
        var tooYoung = TooYoung(data);
        Offer(btnEquip, tooYoung);
        OfferSwap(tooYoung);
    }

    void OfferSwap(string? hindrance)
    {
        tooYoung?.Text = hindrance ?? "";
        OfferPlaces(hindrance is null);
        if (hindrance is not null) return;
        worn?.Show(Game.GetCurrDataPlayerCreated().IdAccessory, (WornCell cell, int id) =>
            cell.Show(ResourcesUtil.Instance.GetItemByIdOnInventory(TypeResources.Accessory, id)!, Swap));
        btnEquip?.Usable = false;
        btnEquip?.WhyNot = PointAtWorn;
    }

    /// <summary>The cells say what they bring, so that the properties above them have to be brief.</summary>
    void OfferPlaces(bool areOffered)
    {
        if (insteadOf is null) return;
        insteadOf.Active = areOffered;
        statField!.Get<Widget>()!.Margin = areOffered ? aboveWorn : aboveNote;
    }

    /// <summary>The answer stands right above the button.</summary>
    void PointAtWorn()
    {
        foreach (var cell in worn!.Cells<WornCell>()) cell.Get<ClipPlayer>()!.Replay();
    }

    void Swap(ItemAccessories given)
    {
        if (Leave()) onSwap?.Invoke(given);
    }

    public void InitRecipe(ItemRecipeUI item, Action<int>? onSell)
    {
        this.onSell = onSell;
        Show(TypeResources.Recipes, item.data, item.item, item.rarity);
        ShowStat(item.data, 0);
        Note(Hindrance(item.dataAccessory));
        Offer(btnOptain);
        Offer(btnSell);
    }

    // ---- what is in the way; nothing where it is not ----

    public static string? Hindrance(ItemAccessoryUI cell) => WrongHero(cell.data) ?? WornAlready(cell) ?? TooYoung(cell.data);

    public static string? Hindrance(AccessoryData data) => WrongHero(data) ?? TooYoung(data);

    /// <summary>
    /// Whoever pays or gathers for an accessory should know that the hero could not wear it, or wears one already that a second does nothing for.
    /// </summary>
    public static string AfterHindrance(AccessoryData? data, string question) =>
        data is not null && (Hindrance(data) ?? (TwinGain.IsThere(data) ? null : WornTwice(data))) is { } hindrance
            ? $"{XMathf.ToUITextFormat(hindrance, CraftAccessoriesController.Warning)}\n{question}"
            : question;

    /// <summary>And whoever has one should know what a second does for it.</summary>
    public static string BeforePaying(AccessoryData? data, string question) =>
        AfterHindrance(data, data is not null && TwinGain.Of(data) is { } gain ? $"{gain}\n{question}" : question);

    static string? WrongHero(AccessoryData data) => SpareAccessories.SuitsClass(data) ? null : OnlyFor(data);

    static string? TooYoung(AccessoryData data) => SpareAccessories.SuitsLevel(data) ? null : NeedsLevel(data);

    static string? WornAlready(ItemAccessoryUI cell) =>
        cell.isEquipOtherSlot ? UtilityGame.Text("equipped_by", WearerOf(cell))
        : WornTwice(cell.data);

    static string? WornTwice(AccessoryData data) => Game.CheckEquippedAccessory(data.id) ? UtilityGame.Text("equip_same_accessory") : null;

    static string WearerOf(ItemAccessoryUI cell) => Game.dataPlayerCreated.listPlayerCreated[cell.selectedSlotIndex].Name;

    static string OnlyFor(AccessoryData data) =>
        UtilityGame.Text("only_for_character", ObjectDataManager.Instance.GetHero(data.heroIDRequired.Find(static hero => hero >= 0)).NameLocalize);

    static string NeedsLevel(AccessoryData data) => UtilityGame.Text("need_level_to_equip", data.levelRequired);

    // ---- buttons ----

    public void OnClickEquip()
    {
        if (Leave()) onEquip?.Invoke();
    }

    public void OnClickUnEquip()
    {
        if (Leave()) onUnEquip?.Invoke();
    }

    public void OnClickChestLevelAccessory()
    {
        if (!Game.isTest || typeResource != TypeResources.Accessory || item is null) return;
        if (item.level < AccessoriesHelper.GetAccessoryData(idItem).TopLevel) txtTier?.Text = UtilityGame.Text("tier", ++item.level);
    }
}
