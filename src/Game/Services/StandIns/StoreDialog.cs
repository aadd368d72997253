/*
 * Builds the dialog in which the desk store asks whether to go through with a purchase. Open finds
 * the table row behind the product id, Describe turns that row into a name, a picture and a text
 * of goods, and LanternAfter works out whether the price would lift the player to a higher premium
 * tier. DeskStore opens the dialog from InitiatePurchase and books the sale only after it was
 * agreed to.
 */
namespace Tavro.Services;

/// <summary>Stands in for the question that a store asks before it sells.</summary>
public sealed class StoreDialog : StandInDialog
{
    const int PictureRoom = 132;

    /// <summary>
    /// Nothing in this class assigns these fields, yet Open uses them as soon as the dialog exists,
    /// so the "Store" dialog has to arrive with them set.
    /// </summary>
    public Sprite picture = null!;
    public Label product = null!;
    public Label contents = null!;
    public Label price = null!;

    /// <summary>Names the one of the Circle that the purchase lights, whatever is bought.</summary>
    public Label lantern = null!;

    public static StoreDialog Open(StoreArticle article)
    {
        var entry = StoreEntry.Find(article.definition.id);
        // A product without a table row still gets its dialog, with the store's own title, no
        // picture and no goods. All this is looked up before the dialog opens, so a lookup that
        // throws leaves no half-filled dialog behind.
        var (name, image, goods) = entry is null ? (article.metadata.localizedTitle, null, "") : Describe(entry);
        var dialog = Open<StoreDialog>("Store");
        (dialog.product.Text, dialog.picture.Image, dialog.contents.Text) = (name, image, goods);
        // The pattern also fails for a null entry, so an unknown product, like the removal of ads,
        // gets an empty text here.
        dialog.lantern.Text = entry is { Kind: not ItemTypeBuy.RemoveAds } && LanternAfter(article.metadata.localizedPrice) is { } lantern
            ? UtilityGame.Text("store_lantern", UtilityGame.GetLocalizeMember(lantern)) : "";
        dialog.picture.SetNativeSizeUi(PictureRoom, PictureRoom, fill: false);
        dialog.price.Text = article.metadata.localizedPriceString;
        return dialog;
    }

    /// <summary>Null where the player has it already.</summary>
    static TypePremiumUser? LanternAfter(decimal price)
    {
        // Counts as if the price were already paid: 8.00 spent before and a price of 4.60 look up
        // the level for 12.60. Both must be in the same currency.
        var spent = GameManager.Instance.dataPlayerCreated.accumulateSpendLocal + (float)price;
        var reached = (TypePremiumUser)GameCounter.Instance.GetAccumulateSpentLevel(spent);
        return reached > GameManager.Instance.GetMaxPremiumUser() ? reached : null;
    }

    /// <summary>
    /// The last arm takes whatever row type has no arm of its own and shows it as the removal of
    /// ads, so a new kind of row needs an arm above it. The steps of a GrowUpData are summed by
    /// item: 100, 200 and 300 of one item are listed as 600.
    /// </summary>
    static (string Name, SpriteImage? Picture, string Goods) Describe(StoreEntry entry) => entry.Row switch
    {
        ShopItemValue pack => (NameOf(pack), Art($"shop/packs/{pack.typeBuy}-{pack.id}".ToLowerInvariant()), GoodsOf(pack)),
        SkinData skin => (skin.SkinName, Portrait(skin.PlayerId, UtilityGame.GetSkinName(skin.PlayerId, skin.Id)), HeroName(skin.PlayerId)),
        PurchaseHeroData hero => (HeroName(hero.heroId), Portrait(hero.heroId, UtilityGame.GetSpriteHeroName(hero.heroId)), Text("store_for_good")),
        LimitedOfferData offer => (Text("title_offer"), Art("menu/offer"), List([offer.reward])),
        PackageData package => (package.Name, Art("shop/bundles/" + UtilityGame.GetPackageName(0, package.id)), List(package.allItem)),
        InvestmentData fund => (fund.Name, Art($"shop/savings/invesment_icon_{fund.Id}"), GoodsOf(fund, fund.GetPackageId(entry.ProductId))),
        GrowUpData fund => (Text(fund.Id == 0 ? "grow_up" : "grow_up_2"), Art(fund.Id == 0 ? "shop/funds/soul-tree" : "shop/funds/skip-tree"),
            List(fund.ListRewardData.GroupBy(static step => (step.item.type, step.item.id), static step => step.item.value,
                static (kind, amounts) => new Item(kind.type, kind.id, amounts.Sum())))),
        StarterPackageData pack => (Text("starter_bundle"), Art("shop/icon_starter_package"), List(pack.rewardData.allItem)),
        AdvancePackData pack => (Text("advance_pack_title"), Art($"shop/icon_pack_nv{pack.hero?.id + 1}"), List(pack.rewardData.allItem)),
        BlackMarketData offer => (Text("title_night_market"), Art("menu/night-market"), List([offer.reward])),
        ItemShopAccessoriesData offer => (Text("shop_tab_accessories"), Art("menu/accessories"), List([new Item(offer.type, offer.idItem, offer.count)])),
        FirstPurchaseData offer => (Text("first_purchase"), Art("menu/first-purchase"), List(offer.rewards.allItem)),
        _ => (Text("menu_no_ads"), Art("menu/no-ads"), Text("store_for_good")),
    };

    static string NameOf(ShopItemValue pack) =>
        UtilityGame.Format(Text($"shop_{(pack.typeBuy == TypeItemSell.Skip ? "skip" : "gem")}_name_{pack.id}"), pack.value + pack.bonus);

    static string GoodsOf(ShopItemValue pack)
    {
        var symbol = $":{pack.typeBuy}:".ToLowerInvariant();
        var goods = pack.bonus > 0 ? $"{pack.value} {symbol} + {pack.bonus} {symbol}" : $"{pack.value} {symbol}";
        // The count is kept per currency, not per pack, so the extra line vanishes from all packs
        // of a currency once its count reaches 1.
        return Preferences.GetInt(UtilityGame.PurchaseMoneyCount + pack.typeBuy) < 1
            ? $"{goods}\n[8DD070]{ItemUIShop.FirstPurchaseOf(pack)} {symbol}[-]"
            : goods;
    }

    static string GoodsOf(InvestmentData fund, int package) =>
        $"{(package == 0 ? fund.TotalValueP1 : fund.TotalValueP2)} {UtilityGame.SoulSymbol}\n{UtilityGame.NumberOfDays(fund.GetTotalDay(package))}";

    /// <summary>
    /// Items that Words cannot name come back empty and are dropped before joining.
    /// </summary>
    static string List(IEnumerable<Item> items) => UtilityGame.ListOf(items.Select(Words).Where(static words => words != ""));

    /// <summary>
    /// For a skin, value is the skin's id and not an amount. An inventory item shows its count only
    /// above 1, and the no-break spaces keep a number beside its item when the line wraps.
    /// </summary>
    static string Words(Item item) => item.type switch
    {
        TypeResources.Resources => $"{UtilityGame.GetSymbolItem(item.id)}\u00a0{UtilityGame.ConvertKMT(item.value)}",
        TypeResources.Hero => HeroName(item.id),
        TypeResources.Skin => ObjectDataHelper.GetDataSkin(item.value, GameManager.Instance.HeroOfCostume(item.id))?.SkinName ?? "",
        _ when UtilityGame.IsItemInventory(item.type) =>
            (item.value > 1 ? $"{item.value}\u00a0×\u00a0" : "") + UtilityGame.GetLocalizeFromType(item.type, item.id),
        _ => "",
    };

    static string HeroName(int heroId) => ObjectDataManager.Instance.GetHero(heroId).NameLocalize;

    static SpriteImage? Portrait(int heroId, string name) => ObjectDataManager.Instance.GetSkinById(heroId).GetSprite(name);

    static SpriteImage? Art(string name) => Templates.Current.Assets.Find<SpriteImage>(name);

    static string Text(string key) => Localize.GetLocalizedString(key);
}
