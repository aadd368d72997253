/*
 * Builds the chapters of the shop book from the game's data: packs, offers, memberships, plans
 * and, from the other half of the class, gifts, quests and events. Chapters calls one method per
 * group, and these describe their goods through Of, which makes an entry with a picture, a note
 * and a function that writes the page. That function runs later, when the sheet is written, and
 * again at every rewriting. Names and prices given to Of are therefore those from the time the
 * entry was built.
 */
using static Tavro.DevTools.Words;

namespace Tavro.DevTools;

/// <summary>Everything that is sold or given away.</summary>
static partial class ShopBook
{
    /// <summary>
    /// The order here is the order in the book. Groups with dots are run through on the spot and
    /// joined into one chapter, and each call builds the chapters anew.
    /// </summary>
    public static IEnumerable<Chapter> Chapters() =>
    [
        new Chapter(Text("menu_shop"), Shape.Line, [.. Packs(), .. Stalls()]),
        new Chapter(Text("menu_offer"), Shape.Line, Offers()),
        new Chapter(Text("menu_membership"), Shape.Line, Data.premiumUserDatas.Select(OfMember)),
        new Chapter(Text("menu_plans"), Shape.Line, Funds()),
        new Chapter(Text("menu_gifts"), Shape.Line, Gifts()),
        new Chapter(Text("menu_quests"), Shape.Line, Deeds()),
        new Chapter(Text("menu_ladder"), Shape.Line, Ladder()),
        new Chapter(Text("menu_events"), Shape.Line, [.. Events(), .. Wheels(), .. Seasons()]),
    ];

    /// <summary>Something that brings things: what it is called, what it costs or asks for, what is in it, and whatever else there is to say.</summary>
    static Entry Of(string name, string note, IEnumerable<Item> things, string text = "", params (string Name, string Value)[] facts)
    {
        // The things may come as a query that makes new items on each run. Listing them once lets
        // the picture and the page use the same ones.
        var all = things.ToList();
        // The first thing lends its picture, so callers put the most telling one first. With no
        // things there is a general gift picture.
        var look = all.Count > 0 ? Look.Of(all[0]) : Look.At("interface/icons/gift");
        return new Entry(name, look, page =>
        {
            page.Thing(look, name, note);
            if (text.Length > 0) page.Text(text);
            foreach (var (fact, value) in facts) page.Fact(fact, value);
            if (all.Count > 0) page.Things(all);
        })
        { Note = note };
    }

    /// <summary>
    /// A price in money goes before one in items: only if dollars is zero or less does the item
    /// price count.
    /// </summary>
    static string PriceOf(Item price, float dollars) => dollars > 0 ? Dollars(dollars) : Price(price);

    // ---- the shop ----

    static IEnumerable<Entry> Packs()
    {
        foreach (var pack in Data.listItemShopTabSoul) yield return OfPack(pack, "shop_gem_name_", TypeResourcesValue.Soul);
        foreach (var pack in Data.listItemShopTabSkip) yield return OfPack(pack, "shop_skip_name_", TypeResourcesValue.Skip);
        foreach (var pack in Data.listItemShopTabStamina) yield return OfPack(pack, "shop_stamina_name_", TypeResourcesValue.Stamina);
    }

    /// <summary>
    /// Name and content show the sum, and the bonus is told apart only as a fact: 500 with a bonus
    /// of 50 is sold as 550. The percentage is read from the pack, not worked out. A price in Soul
    /// is cut to a whole number.
    /// </summary>
    static Entry OfPack(ShopItemValue pack, string key, TypeResourcesValue currency) => Of(
        UtilityGame.Format(Text(key, pack.id), pack.value + pack.bonus),
        pack.isSoul ? Price(Item.Soul((int)pack.price)) : Dollars(pack.price),
        [Item.Of(currency, pack.value + pack.bonus)], "", pack.bonus > 0 ? [(Text("bonus"), $"{pack.bonus} · {pack.percent}%")] : []);

    static IEnumerable<Entry> Stalls()
    {
        foreach (var offer in Data.listItemShopAccessories)
            yield return Of(UtilityGame.GetLocalizeFromType(offer.type, offer.idItem), PriceOf(offer.price, offer.money_price),
                [new Item(offer.type, offer.idItem, offer.count)], Text("shop_tab_accessories"));
        // These offers hold a list of rates, which is written out in its stored order.
        foreach (var offer in Data.accessoriesData._blackMarketData)
            yield return Of(ResourcesUtil.GetNameLocalizeFromType(offer.reward.type, offer.reward.id), PriceOf(offer.price, offer.money_price),
                [offer.reward], Text("title_night_market"), ("Weight of each copy", string.Join(" · ", offer.rate.Select(Sheet.Number))));
    }

    static IEnumerable<Entry> Offers()
    {
        var first = Data.firstPurchaseData;
        yield return Of(Text("first_purchase"), Dollars(first.price), first.rewards.allItem, Text("first_purchase_description"));
        yield return OfTimed(Text("starter_bundle"), Data.starterPackageData, Text("starter_description"));
        // A pack here must have its hero set, as the hero's name tells these otherwise equal
        // titles apart.
        foreach (var pack in Data.advancePackageData)
            yield return OfTimed($"{Text("advance_pack_title")} · {Hero(pack.hero!.id)}", pack, Text("advance_pack_description"));
        // These packs show no price: the note holds the name of their shop tab instead.
        foreach (var pack in Data.listPackageData) yield return Of(pack.Name, Text("shop_tab_packages"), pack.allItem);
        foreach (var offer in Data.listLimitedOfferData)
            yield return Of($"{Text("title_offer")} {offer.idPack + 1}", Dollars(offer.price), [offer.reward], "",
                ("Before", Dollars(offer.originalPrice)), (Text("ends_in"), Sheet.Time(offer.duration)));
    }

    /// <summary>
    /// The life is stored in hours and Time wants seconds: 48 hours become 172800 and read as 48 h.
    /// The limited offers above pass their duration on unchanged.
    /// </summary>
    static Entry OfTimed(string name, TimedPack pack, string text) => Of(name, Dollars(pack.price), pack.rewardData.allItem, text,
        ("Before", Dollars(pack.originPrice)), (Text("sale_up_to"), $"{pack.savePercent}%"), (Text("ends_in"), Sheet.Time(pack.lifeHours * 3600)));

    // ---- for those who stay ----

    static Entry OfMember(PremiumUserData tier)
    {
        // Tier 0 has no member name to look up and gets a fixed one.
        var name = tier.id == 0 ? "No lantern" : UtilityGame.GetLocalizeMember((TypePremiumUser)tier.id);
        return new Entry(name, Look.At($"shop/circle/lantern-{tier.id}"), page =>
        {
            page.Thing(Look.At($"shop/circle/lantern-{tier.id}"), name, Dollars(tier.moneyRequired));
            page.Text(Text("premium_description"));
            // The benefits are worked out whenever the page is written, first the lasting ones and
            // then the daily gifts, one line each.
            foreach (var line in MemberBenefits.Of(tier).Select(static line => line.Words).Concat(MemberBenefits.DailyGiftsOf(tier))) page.Gain(line);
            // A tier without a daily pack ends here, so its items are not shown even if it lists
            // some.
            if (tier.pricePackage is not { } price) return;
            page.Title($"{Text("label_daily_pack")}: {Price(price)}");
            page.Things(tier.listItem);
        })
        { Note = Dollars(tier.moneyRequired) };
    }

    static IEnumerable<Entry> Funds()
    {
        foreach (var plan in Data.listInvestmentData)
            for (var package = 0; package < 2; package++)
                yield return Of($"{plan.Name} · {(package == 0 ? plan.Package1Title : plan.Package2Title)}", Dollars(plan.Price),
                    [Item.Soul(package == 0 ? plan.TotalValueP1 : plan.TotalValueP2)], "",
                    (Text("investment_first_day"), Sheet.Number(plan.GetDayValue(package, 0))),
                    (Text("investment_next_days"), Sheet.Number(plan.GetDayValue(package, 1))));
        // Id 0 takes the first title and any other id the second, so a third fund would share its
        // name with the second.
        foreach (var fund in Data.growUpDatas)
            yield return Of(Text(fund.Id == 0 ? "grow_up" : "grow_up_2"), Dollars(fund.Price), fund.ListRewardData.Select(static step => step.item), "",
                [.. fund.ListRewardData.Select(static step => (step.LevelString, Sheet.Number(step.item.value)))]);
    }
}
