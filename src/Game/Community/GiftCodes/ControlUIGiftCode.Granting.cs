/*
 * Turns the fields of a gift code into single grants and carries them out. ReceiveItems takes the
 * pending gift, walks through Grants and runs each action in TryGrant, where an exception means
 * that this one grant has failed. The helpers therefore throw when the inventory refuses
 * something, but merely log or tell the player when a hero or costume is unknown, which still
 * counts as given. GiveKeptCostumes is a separate way in that hands out costumes owed by the
 * profile or the paid edition, without any code.
 */
namespace Tavro.Community;

/// <summary>Giving what a code holds. It is used up by then, so a field that fails costs none of the others.</summary>
public sealed partial class ControlUIGiftCode
{
    /// <summary>The first two heroes' costume that stays with whoever had it from a code, and the one that comes with the paid edition.</summary>
    const int KeptCostume = 7, PaidCostume = 5;

    const int ErrorSpacing = 45;

    static ResourcesUtil Owned => ResourcesUtil.Instance;

    /// <summary>
    /// Hero ids run from 0 to one below this.
    /// </summary>
    static int Heroes => ObjectDataManager.Instance.heroCollection.ListHero.Length;

    /// <summary>
    /// The flag governs only the closing message; grants that tell the player something themselves
    /// do so either way.
    /// </summary>
    public void ReceiveItems(bool isShowPopup)
    {
        if (giftCodeData is not { } gift) return;
        // Cleared before anything is given, so a second call ends at the check above and cannot
        // grant the same gift twice.
        giftCodeData = null;
        var isAllGiven = true;
        Game.InOneSave(() =>
        {
            // The &= does not short-circuit, so TryGrant still runs after an earlier failure.
            // Grants is lazy: each action is carried out before the next field is looked at.
            foreach (var grant in Grants(gift)) isAllGiven &= TryGrant(grant);
            // Deleted after the last grant whether or not all succeeded, so a partly failed gift
            // is not offered again from its ticket.
            Preferences.DeleteKey(TicketKey(gift.code));
            Game.SaveDataToLocal();
        });
        if (!isShowPopup) return;
        if (isAllGiven)
        {
            SoundManager.Instance.PlayAudioSE(TypeSoundSE.BuyPackage);
            Tell("Receive giftcode successfully!");
            return;
        }
        PopupManager.Instance.UpdateInfo("Error", "Error, Contact us to support!", ErrorSpacing);
        PopupManager.Instance.OpenInfo();
    }

    /// <summary>
    /// Any exception is logged and becomes false, which lets the loop in ReceiveItems go on to the
    /// next field.
    /// </summary>
    static bool TryGrant(Action grant)
    {
        try
        {
            Game.Together(grant);
            return true;
        }
        catch (Exception failure)
        {
            Log.Error(failure);
            return false;
        }
    }

    static void Tell(string text) => PopupManager.Instance.OpenNotification(text);

    /// <summary>One for each field that is set, in the order in which they are given.</summary>
    static IEnumerable<Action> Grants(GiftCode gift)
    {
        // Spending takes precedence: when both fields are set, item is ignored.
        if (gift.spent_money > 0) yield return () => CountAsSpent(gift.spent_money);
        else if (gift.item > 0) yield return () => RaiseGear(gift.item);

        (TypeResourcesValue Kind, int Amount)[] currencies =
        [
            (TypeResourcesValue.EventCoin, gift.event_coin), (TypeResourcesValue.Gold, gift.gold), (TypeResourcesValue.Soul, gift.soul),
            (TypeResourcesValue.Skip, gift.skip), (TypeResourcesValue.CoinNormal, gift.coin_normal), (TypeResourcesValue.CoinVip, gift.coin_vip),
        ];
        foreach (var (kind, amount) in currencies.Where(static currency => currency.Amount > 0)) yield return () => Give(Item.Of(kind, amount));
        // One amount for the power-ups as a group, which the preview shows as four cells.
        if (gift.pu_full > 0) yield return () => Owned.ReceiveItem(new ItemGroup { pu = gift.pu_full });
        if (gift.stamina > 0) yield return () => Give(Item.Of(TypeResourcesValue.Stamina, gift.stamina));
        if (gift.level > 0) yield return () => Game.HeroLv.SetLevel(gift.level);

        // The text is parsed inside the action, not here. A FormatException thrown while
        // enumerating would escape TryGrant and cost all the fields that follow.
        if (gift.skin != "") yield return () => GiveCostume(CostumeOf(gift.skin));
        // The row is the hero and the place is the costume: a value above 0 at Skins[1][7] gives
        // hero 1 costume 7. The value itself is not used further.
        foreach (var costume in Marked(gift.Skins)) yield return () => GiveKeptCostume(costume);
        foreach (var (fund, variant) in Marked(gift.Funds)) yield return () => Give(TypeTabShop.Invesment, fund, variant);
        // Counted from 1 in the code because 0 means unset, so pk 3 gives the package at index 2.
        if (gift.pk > 0) yield return () => Give(TypeTabShop.Package, gift.pk - 1);
        // Hero 0 cannot be named, since 0 stands for an unset field.
        if (gift.hero > 0) yield return () => GiveHero(gift.hero);
        if (gift.grow_up_package > 0) yield return static () => Give(TypeTabShop.GrowUp, 0);
        if (gift.grow_up_package2 > 0) yield return static () => Give(TypeTabShop.GrowUp, 1);
        if (gift.starter_package > 0) yield return static () => Give(TypeTabShop.StartedPackage, 0);
        foreach (var (kind, packed) in Things(gift)) yield return () => ReceiveItemInventory(kind, packed);

        // This and the next four overwrite the player's value rather than add to it, so a code can
        // also lower it.
        if (gift.soulStreak > 0) yield return () => Game.currentDataPlayer.SoulStreak = gift.soulStreak;
        if (gift.soulBet > 0) yield return () => Game.dataAccount.betData.totalSoulBetWin = gift.soulBet;
        if (gift.elo_life_time > 0) yield return () => Game.currentDataPlayer.EloLifeTime = gift.elo_life_time;
        if (gift.elo_week > 0) yield return () => Game.currentDataPlayer.EloWeek = gift.elo_week;
        if (gift.attendance_continuous_spend > 0)
            yield return () => Game.dataAccount.dataEventContinuousSpend.numberDaycomplete = gift.attendance_continuous_spend;
        if (gift.cheatadmin > 0) yield return SwitchTestMode;
    }

    /// <summary>The places of the fields that are set.</summary>
    static IEnumerable<(int Row, int Place)> Marked(int[][] fields) =>
        from row in fields.Index()
        from field in row.Item.Index()
        where field.Item > 0
        select (row.Index, field.Index);

    /// <summary>
    /// Lists the fields above 0 with their kind, still packed; ThingOf splits them into id and
    /// amount. Granting and preview both read this table, so a new kind added here reaches both.
    /// </summary>
    static IEnumerable<(TypeResources Kind, int Packed)> Things(GiftCode gift)
    {
        (TypeResources Kind, int[] Fields)[] kinds =
        [
            (TypeResources.Materials, [gift.materials_1, gift.materials_2, gift.materials_3]),
            (TypeResources.Recipes, [gift.recipes_1, gift.recipes_2, gift.recipes_3]),
            (TypeResources.Accessory, [gift.accessories_1, gift.accessories_2, gift.accessories_3]),
            (TypeResources.Cards, [gift.scrolls_1, gift.scrolls_2, gift.scrolls_3]),
            (TypeResources.Crystals, [gift.crystals_1, gift.crystals_2, gift.crystals_3]),
            (TypeResources.KeyItem, [gift.itemkeys_1, gift.itemkeys_2, gift.itemkeys_3]),
            (TypeResources.FragmentAccessory, [gift.fragment_1, gift.fragment_2, gift.fragment_3]),
            (TypeResources.FragmentRarityAccessory, [gift.fragmentRandom_1, gift.fragmentRandom_2, gift.fragmentRandom_3]),
        ];
        return kinds.SelectMany(static kind => kind.Fields.Where(static packed => packed > 0).Select(packed => (kind.Kind, packed)));
    }

    // ---- the kinds ----

    static void Give(Item item)
    {
        // A refusal comes back as false; it is thrown so that TryGrant counts the grant as failed
        // and the player is pointed to support.
        if (!Owned.AddResource(item, true)) throw new InvalidDataException($"A gift code's {item.type} {item.id} cannot be given.");
    }

    static void Give(TypeTabShop tab, int index, int subIndex = 0)
    {
        if (!Owned.ReceiveItem(tab, index, subIndex)) throw new InvalidDataException($"A gift code's {tab} {index} cannot be given.");
    }

    static void SwitchTestMode()
    {
        if (World.Current.Scene.GetInChildren<ITestModeSwitch>() is { } mode) mode.SetCheat();
        else Log.Warning("A gift code asks for the test mode, which only the developer's build has.");
    }

    static void CountAsSpent(float times)
    {
        // Infinity passes the test for more than zero in Grants, so it is stopped here before it
        // can spoil the spending counter for good.
        if (!float.IsFinite(times)) throw new InvalidDataException("A gift code's spending is no number.");
        GameCounter.Instance.AddSpendLocalMoneyWithGifeCode(times);
        Tell(UtilityGame.Format(UtilityGame.GiftCodeAccumulate, times));
    }

    static void RaiseGear(int level)
    {
        Tell($"You got {level} for each item");
        Menu.SetLevelItems(level);
    }

    static void GiveHero(int heroId)
    {
        // The lower bound is already kept by Grants, which passes on only ids above 0.
        if (heroId < Heroes) Game.BuyHeroComplete(heroId);
        else Tell(UtilityGame.Format(UtilityGame.GiftCodeNoHero, heroId));
    }

    public static void ReceiveItemInventory(TypeResources type, int data)
    {
        if (ThingOf(type, data) is { } thing) Give(thing);
    }

    /// <summary>Null for none of a thing, and for one that this version's catalogue lacks, which the catalogue logs.</summary>
    static Item? ThingOf(TypeResources kind, int packed)
    {
        // The id sits above the amount: 3 * PerId + 20 is 20 pieces of id 3. An amount must stay
        // below PerId or it would run into the id, and an exact multiple of PerId means none.
        var (id, amount) = Math.DivRem(packed, GiftCode.PerId);
        // A catalogue entry without a picture name is treated like a missing one.
        return amount > 0 && AccessoriesHelper.GetItemData(kind, id) is { spriteName.Length: > 0 } ? new Item(kind, id, amount) : null;
    }

    // ---- costumes ----

    /// <exception cref="FormatException">It has two parts, and one is no number.</exception>
    static (int Hero, int Skin)? CostumeOf(string text)
    {
        // "1:7" is hero 1, costume 7. One part or three give a warning and null, while "1:x"
        // throws.
        if (text.Split(':') is [var hero, var skin]) return (int.Parse(hero), int.Parse(skin));
        Log.Warning($"null gift {text}");
        return null;
    }

    static bool Exists((int Hero, int Skin) costume)
    {
        // The hero's range is tested first, so the catalogue is asked only about heroes that
        // exist.
        var exists = costume.Hero >= 0 && costume.Hero < Heroes && ObjectDataHelper.GetDataSkin(costume.Skin, costume.Hero) is not null;
        if (!exists) Log.Warning($"null skin {costume.Skin} hero {costume.Hero}");
        return exists;
    }

    static void GiveCostume((int Hero, int Skin)? named)
    {
        // An unknown costume or one already owned is passed over quietly, which counts as a
        // success.
        if (named is { } costume && Exists(costume) && !Game.IsOwnedSkin(costume.Hero, costume.Skin)) Give(TypeTabShop.Skin, costume.Hero, costume.Skin);
    }

    static void GiveKeptCostume((int Hero, int Skin) costume)
    {
        // Comes before the marks: if giving throws, the profile does not record the costume as
        // kept. One that is already owned does get its mark.
        GiveCostume(costume);
        if (costume == (0, KeptCostume)) Game.dataPlayerCreated.isHuyetNguyetnv1 = true;
        if (costume == (1, KeptCostume)) Game.dataPlayerCreated.isHuyetNguyetnv2 = true;
    }

    /// <summary>Nobody has typed anything yet, so whoever finds something new in his wardrobe is told.</summary>
    void GiveKeptCostumes()
    {
        var profile = Game.dataPlayerCreated;
        (bool IsDue, int Hero, int Skin)[] costumes =
        [
            (Game.isBuyVersion, 0, PaidCostume), (Game.isBuyVersion, 1, PaidCostume),
            (profile.isHuyetNguyetnv1, 0, KeptCostume), (profile.isHuyetNguyetnv2, 1, KeptCostume),
        ];
        // Listed at once, because ownership changes with the next line; a lazy query would find
        // nothing missing afterwards.
        var missing = costumes.Where(static costume => costume.IsDue && !Game.IsOwnedSkin(costume.Hero, costume.Skin)).ToList();
        foreach (var costume in missing) TryGrant(() => GiveCostume((costume.Hero, costume.Skin)));
        // Only what is now owned stays, so a costume that failed or does not exist is not
        // announced.
        missing.RemoveAll(static costume => !Game.IsOwnedSkin(costume.Hero, costume.Skin));
        if (missing.Count == 0) return;
        // For a skin the id is the hero and the place of the amount holds the costume.
        var given = missing.Select(static costume => new Item(TypeResources.Skin, costume.Hero, costume.Skin));
        RewardsUI.Claiming.Tell(this, new ItemGroup { allItem = [.. given] }, "title_gifts", true, reason: UtilityGame.Text("gift_code_thanks"));
    }
}
