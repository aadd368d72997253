/*
 * Fills the list with a cell for each thing a code holds, without touching the player's data. It
 * reads the gift through the same helpers as the granting, so unknown costumes and things missing
 * from the catalogue are left out by the same tests. CreateItems starts from an empty group, adds
 * cells field by field and arranges them at the end.
 */
namespace Tavro.Community;

/// <summary>Showing what a code holds, before it is claimed. What could not be given has no cell.</summary>
public sealed partial class ControlUIGiftCode
{
    /// <summary>
    /// One cell for each picture, all with the same amount.
    /// </summary>
    static readonly string[] powerUpPictures = ["power_up_tangdame", "power_up_tangmau", "power_up_tanggiap", "power_up_tocdodanh"];

    /// <summary>
    /// Looked up by the row of a fund in gift.Funds, so the order matters and a further fund needs
    /// a name here.
    /// </summary>
    static readonly string[] fundNames =
        ["intelligent_computing", "investment_knowledge", "business_talent", "master_of_securities", "billion_characteristics", "world's_richest"];

    public void CreateItems(GiftCode gift)
    {
        rootList.GenerateItems(new ItemGroup());
        CreateOneItem(FestivalCoin.PictureOf("pumpkin-icon"), "pumpkin", gift.event_coin);
        CreateOneItem("small_gold", "gold", gift.gold);
        CreateOneItem("gem_1", "soul", gift.soul);
        CreateOneItem("skip", "skip", gift.skip);
        CreateOneItem("nomal_stamina", "stamina", gift.stamina);
        CreateOneItem("coin_normal", "Lucky Coin", gift.coin_normal);
        CreateOneItem("coin_vip", "Coin of Fate", gift.coin_vip);
        if (gift.pu_full > 0)
            foreach (var picture in powerUpPictures)
                rootList.GetItem().SetPowerUp(picture, gift.pu_full);
        // Counted from 1, as in Grants; an unknown package adds no cells.
        if (gift.pk > 0) ObjectDataHelper.GetPackageData(gift.pk - 1)?.allItem.ForEach(CreateOneItem);
        // The upper bound is tested before GetHero is asked for the name.
        if (gift.hero > 0 && gift.hero < Heroes) CreateItemHero(gift.hero, ObjectDataManager.Instance.GetHero(gift.hero).NameLocalize);
        CreateOneItem("bonusexp", "Exp", gift.level);
        // A skin text with a part that is no number throws in CostumeOf; caught here, it costs
        // only its own cell.
        if (gift.skin != "") Log.Try(() => CreateItemSkinCustom(CostumeOf(gift.skin)));
        foreach (var costume in Marked(gift.Skins)) CreateItemSkinCustom(costume);
        foreach (var (fund, _) in Marked(gift.Funds)) CreateItemInvestment(fund);
        CreateOneItem("icon_starter_package", "starter_bundle", gift.starter_package);
        CreateOneItem("icon_grow_up_package", "grow_up", gift.grow_up_package);
        CreateOneItem("icon_grow_up_package", "grow_up_2", gift.grow_up_package2);
        foreach (var (kind, packed) in Things(gift)) CreateItemInventory(kind, packed);
        rootList.Arrange();
    }

    void CreateOneItem(string sprName, string name, long value)
    {
        // Unset fields are 0 and end here, so callers need no check of their own.
        if (value > 0) rootList.GetItem().SetInfo(sprName, name, value);
    }

    void CreateOneItem(Item item) => rootList.GetItem().SetItem(item);

    void CreateItemHero(int heroId, string name) => rootList.GetItem().SetInfo(heroId, name);

    /// <summary>
    /// Ownership is not tested, so a costume the player already has is shown too, although granting
    /// passes it over.
    /// </summary>
    void CreateItemSkinCustom((int Hero, int Skin)? named)
    {
        if (named is { } costume && Exists(costume)) rootList.GetItem().SetInfo(costume.Hero, costume.Skin, costume.Skin);
    }

    void CreateItemInvestment(int id) => CreateOneItem($"invesment_icon_{id}", fundNames[id], 1);

    void CreateItemInventory(TypeResources type, int data)
    {
        if (ThingOf(type, data) is not { } thing) return;
        var cell = rootList.GetItem();
        cell.SetItem(thing);
        // Other kinds are done after SetItem. A fragment is shown with the picture of the
        // accessory it belongs to as well as its own, so its cell is filled a second time.
        if (type != TypeResources.FragmentAccessory) return;
        var fragment = AccessoriesHelper.GetFragmentAccessoryData(thing.id);
        cell.SetItemInventory(AccessoriesHelper.GetAccessoryData(fragment.idAccessory).spriteName, fragment.spriteName, fragment.NameLocalize, thing.value);
    }
}
