/*
 * Types gift codes into the real page and checks what is listed, paid, saved and refused, with a
 * local server answering. Check types a code and asks what it holds, and Claim also takes the
 * rewards. A test that needs other codes or rows calls Publish or Keep, which puts a server with
 * changed data in the place of the game's own and points the configuration to it. This has to
 * happen before the code is checked. Many tests call Restart before they compare, so that they
 * read saved data and not what is still in memory.
 */
using Tavro.GameServer;
using static Tavro.Core.TypeResources;

namespace Tavro.Tests;

/// <summary>Codes of the game's own server, typed into the real page.</summary>
public sealed class GiftCodeTests : InMainMenu, IDisposable
{
    const string Success = "Receive giftcode successfully!";

    /// <summary>
    /// Null until the first Keep; from then on the server the game talks to, which this class has
    /// to stop.
    /// </summary>
    LocalServer? kept;

    public GiftCodeTests() => OpenPage();

    /// <summary>
    /// Naming IDisposable again in the class header lets this method take over the interface call
    /// from the base class. The inner Dispose() is the inherited one, as an explicit implementation
    /// cannot be called by its plain name, so there is no endless recursion.
    /// </summary>
    void IDisposable.Dispose()
    {
        kept?.Dispose();
        Dispose();
    }

    static ControlUIGiftCode Page => World.Current.Scene.GetInChildren<ControlUIGiftCode>(true)!;

    /// <summary>
    /// Trim removes the space left by a cell without a value. The comma and space between cells let
    /// a test split the text again to count them.
    /// </summary>
    static string Listed => string.Join(", ", Page.rootList.listItems.Where(static cell => cell.Object.ActiveInTree)
        .Select(static cell => $"{cell.txtName.Text} {cell.txtValue.Text}".Trim()));

    /// <summary>
    /// Null means that the page shows no complaint, even if an old text remains in the hidden
    /// label.
    /// </summary>
    static string? Message => Page.txtNotification.Object.ActiveInTree ? Page.txtNotification.Text : null;

    static long Count(TypeResources kind, int id) => ResourcesUtil.Instance.GetCountItemByIdItem(kind, id);

    void OpenPage() => game.Play("run 1.5; click buttonEvent; click buttonGiftCode; wait txtGiftCode");

    /// <summary>Does what a keeper would, to a server that takes the place of the game's own: a running one keeps its data to itself.</summary>
    void Keep(string sql)
    {
        // The first call starts a server only to stop it again, so that one has set up the folder
        // before ServerData opens it. Later calls stop the one that is running.
        var (config, folder) = (Config.Instance, Path.Combine(DataFolder.Path!, "kept"));
        (kept ?? LocalServer.Start(folder, config.Security, game.Calendar)).Dispose();
        // The data must be closed before the next server starts on the same folder, hence the
        // inner block.
        using (var data = new ServerData(folder, game.Calendar)) data.Run(sql);
        kept = LocalServer.Start(folder, config.Security, game.Calendar);
        config.GiftCodeHost = config.PvpHost = kept.Address;
    }

    /// <summary>
    /// The doubled braces become those of the JSON object, so "soul":5 is stored as {"soul":5} and
    /// no fields as {}. An apostrophe in the fields would end the SQL text too early.
    /// </summary>
    void Publish(string code, string fields) => Keep($"insert into gift_codes (code, gift) values ('{code}', '{{{fields}}}')");

    void Check(string code)
    {
        // Clears what the last code left on the page, so that several codes can be checked in a
        // row.
        Page.ResetUIData();
        game.Play($"""click txtGiftCode; type "{code}"; click btnGetGiftCode; run .2""");
    }

    void Claim(string code)
    {
        // The notice of a successful claim stays open, so a test that goes on clicking has to
        // close it with OK first.
        Check(code);
        game.Play("click btnClaimGiftCode; run .2");
    }

    [Fact]
    public void A_code_shows_what_it_holds_and_pays_once()
    {
        // Spaces and small letters must not matter, and checking alone pays nothing: Soul is still
        // 950.
        game.Play("""click txtGiftCode; type " lantern "; press Enter; wait btnClaimGiftCode; owns Soul 950""");
        Assert.Equal("Gold 5000, Soul 50, Road Lantern 1, Rime Key 2", Listed);
        var gold = Count(Resources, 0);
        Page.ClickReceive();
        // Comes before the first claim is answered, and the third call after it; the sums at the
        // end allow for one payment only.
        Page.ClickReceive();
        game.Play($"""expect notice/text "{Success}"; gone waiting; gone btnClaimGiftCode""");
        Page.ClickReceive();
        Restart(TimeSpan.FromDays(1));
        OpenPage();
        Check("LANTERN");
        Assert.Equal("This code has been used already.", Message);
        game.Play($"owns Soul 1000; owns Gold {gold + 5000}; owns Accessory:16 1; owns KeyItem:1 2");
    }

    [Fact]
    public void The_samples_are_good_as_their_rows_say()
    {
        // Anything other than no message or the "used" message counts as "none", so a lost
        // connection would look like an unknown code here.
        string Answer(string code)
        {
            Check(code);
            return Message is null ? "good" : Message == ControlUIGiftCode.SkillNotiGiftCodeUsed ? "used" : "none";
        }
        Assert.Equal(["none", "none", "good", "good", "none"], new[] { "", "LANTERM", "HOUSEWARMING", "FIRSTLIGHT", "LAMPLIGHTER" }.Select(Answer));
        Assert.Null(Visit.Notice);
        // LAMPLIGHTER was refused above and becomes good once this player is entered.
        Keep($"insert into gift_code_players values ('{DataPlayer.GetPVPId()}')");
        // The recursion yields the players 1 to 100. With their claims FIRSTLIGHT is used up even
        // for a player who never claimed it.
        Keep("with recursive n(i) as (select 1 union select i + 1 from n where i < 100) insert into gift_claims select 'FIRSTLIGHT', i, 0, '' from n");
        Keep("insert into accounts select player, '' from gift_claims where code = 'FIRSTLIGHT'");
        Assert.Equal(["good", "used"], new[] { "LAMPLIGHTER", "FIRSTLIGHT" }.Select(Answer));

        Claim("SNAILPOST");
        game.Play("""click "OK"; later 6 days""");
        Assert.Equal("used", Answer("SNAILPOST"));
        // Makes 30 days with the 6 before: SNAILPOST can be claimed again, while HOUSEWARMING is
        // no longer valid.
        game.Play("later 24 days");
        Assert.Equal(["good", "none"], new[] { "SNAILPOST", "HOUSEWARMING" }.Select(Answer));

        Check("NEWNAME");
        Assert.Equal(TypeWindowInMainMenu.InputNamePVP, Visit.Window);
    }

    [Fact]
    public void Every_field_pays_and_is_saved()
    {
        (string Field, TypeResources Kind)[] kinds =
        [
            ("materials", Materials), ("recipes", Recipes), ("accessories", Accessory), ("scrolls", Cards), ("crystals", Crystals), ("itemkeys", KeyItem),
            ("fragment", FragmentAccessory), ("fragmentRandom", FragmentRarityAccessory),
        ];
        (string Field, TypeResourcesValue Kind)[] currencies =
        [
            ("event_coin", TypeResourcesValue.EventCoin), ("gold", TypeResourcesValue.Gold), ("soul", TypeResourcesValue.Soul),
            ("skip", TypeResourcesValue.Skip), ("coin_normal", TypeResourcesValue.CoinNormal), ("coin_vip", TypeResourcesValue.CoinVip),
            ("stamina", TypeResourcesValue.Stamina),
        ];
        // One number carries id and count, as id * 10000 + count: for n = 2 the field holds 10002,
        // which is two of id 1. Currencies get 11, 12 and so on, all different, so that a mix-up
        // of two fields shows.
        List<(string Field, int Value, Item Item)> goods =
        [
            .. from kind in kinds from n in new[] { 1, 2, 3 } select ($"{kind.Field}_{n}", (n - 1) * 10000 + n, new Item(kind.Kind, n - 1, n)),
            .. currencies.Select(static (currency, n) => (currency.Field, 11 + n, Item.Of(currency.Kind, 11 + n))),
        ];
        // Taken before the claim and in the order of goods, because the comparison after the
        // restart goes by position.
        var expected = goods.ConvertAll(static good => Count(good.Item.type, good.Item.id) + good.Item.value);
        // Each generated field ends with a comma, so the fixed ones can follow directly.
        Publish("ALL", string.Concat(goods.Select(static good => $"\"{good.Field}\":{good.Value},")) + """
            "pu_full":2,"level":40,"skin":"4:2","skin_0_7":1,"skin_1_7":1,"skin_3_2":1,"skin_1_13":1,"hero":3,"investment_3_30":1,"investment_0_7":1,
            "grow_up_package":1,"grow_up_package2":1,"soulStreak":4,"soulBet":55,"elo_week":1500,"cheatadmin":1
            """);
        Check("ALL");
        Assert.Equal(24 + 7 + 4 + 1 + 4 + 1 + 2 + 2, Listed.Split(", ").Length);
        game.Play("click btnClaimGiftCode; run .2");
        // The code also held "cheatadmin":1, which must not switch on the test mode.
        Assert.False(Manager.isTest);
        Restart();

        var hero = Manager.currentDataPlayer;
        Assert.Equal(expected, goods.Select(static good => Count(good.Item.type, good.Item.id)));
        Assert.All(new[] { (4, 2), (0, 7), (1, 7), (3, 2) }, static skin => Assert.True(Manager.IsOwnedSkin(skin.Item1, skin.Item2)));
        Assert.Equal((true, true, true, false), (Profile.isHuyetNguyetnv1, Profile.isHuyetNguyetnv2, Profile.IsUnlockedHero(3), Manager.IsOwnedSkin(1, 13)));
        // The second number of the field chooses the package: investment_3_30 gives package 1 of
        // fund 3, and investment_0_7 package 0 of fund 0.
        Assert.Equal([(0, 0), (3, 1)], Profile.listInvestmentPlayerPrefData.Select(static fund => (fund.id, fund.packageId)));
        Assert.Equal((40, 4, 55, 1500), (Manager.HeroLv.Lv, hero.SoulStreak, Manager.dataAccount.betData.totalSoulBetWin, hero.EloWeek));
        Assert.Equal((true, true), (hero.isBoughtGrowUpPackage, hero.isBoughtGrowUpPackageSkip));
        Assert.Equal(Enumerable.Repeat(2, 8), hero.listDataPowerUpServival.Concat(hero.listDataPowerUpTrickMode).Select(static stock => stock.total));
    }

    [Fact]
    public void Packages_are_given_whole_and_count_as_no_spending()
    {
        var design = ObjectDataManager.Instance;
        // Both packages may hold the same item, so equal ones are added up first; compared singly,
        // each would expect too little. Skins are left out because they are not counted as items
        // here.
        var goods = design.listPackageData[0].allItem.Concat(design.starterPackageData.rewardData.allItem)
            .Where(static item => item.type != Skin).GroupBy(static item => (item.type, item.id)).ToList();
        var expected = goods.ConvertAll(static same => Count(same.Key.type, same.Key.id) + same.Sum(static item => item.value));
        Publish("BOXES", """ "pk":1,"starter_package":1 """);
        Claim("BOXES");
        Assert.Equal(expected, goods.Select(static same => Count(same.Key.type, same.Key.id)));
        Assert.Equal(0, Profile.accumulateSpendLocal);
    }

    [Fact]
    public void What_has_no_cell_is_claimed_at_once()
    {
        Publish("GEAR", """ "item":30,"elo_life_time":2000,"attendance_continuous_spend":3 """);
        Publish("SPENT", """ "spent_money":1.5,"item":40 """);
        // Only checked, never claimed: the notice and the new values must come from the check
        // itself.
        Check("GEAR");
        game.Play("""expect notice/text "You got 30 for each item"; click "OK" """);
        Assert.Equal(3, Manager.dataAccount.dataEventContinuousSpend.numberDaycomplete);
        Check("SPENT");
        Assert.Equal("This code counts 1.5 towards your thank-you gifts.", Visit.Notice);
        Restart();
        var hero = Manager.currentDataPlayer;
        // The levels stay at 30 although the second code held "item":40 beside its spent money.
        Assert.Equal((30, 30, 30, 30, 2000), (hero.itemWeapon.level, hero.itemArmor.level, hero.itemRing.level, hero.itemVong.level, hero.EloLifeTime));
        Assert.Equal(1.5 * (double)IAPManager.Instance.GetPriceById(IAPManager.kProductIDNonConsumableNoAds), Profile.accumulateSpendLocal, 3);
    }

    /// <summary>
    /// A null notice stands for the fields after which the information panel opens in place of the
    /// usual notice. 9990005 asks for five of material 999, which does not exist.
    /// </summary>
    [Theory]
    [InlineData("\"pk\":99", null), InlineData("\"skin\":\"a:b\"", null), InlineData("\"skin\":\"9:1\"", Success), InlineData("\"skin\":\"3\"", Success)]
    [InlineData("\"materials_1\":9990005", Success), InlineData("\"hero\":5", "We coundn't find hero Id: 5. Contact PRODUCER to get more infomation. Thanks")]
    public void A_bad_field_costs_none_of_the_others(string field, string? notice)
    {
        // The odd field stands between two good ones, so both what precedes it and what follows it
        // must still be paid. 10001 is one key of id 1.
        Publish("ODD", $""" "soul":5,{field},"itemkeys_3":10001 """);
        Check("ODD");
        Assert.Equal("Soul 5, Rime Key 1", Listed);
        game.Play("click btnClaimGiftCode; run .2");
        Assert.Equal((notice, notice is null), (Visit.Notice, PopupManager.Instance.panelInfo.IsOpen));
        Page.ClickReceive();
        game.Play("press Escape");
        Check("ODD");
        Assert.Equal(ControlUIGiftCode.SkillNotiGiftCodeUsed, Message);
        game.Play("owns Soul 955; owns KeyItem:1 1; owns Materials:999 0");
        // What the code should not have held is named.
        Assert.All(game.Faults, static fault => Assert.Matches("A gift code|input string|Not found material", fault));
        // Reached only if every fault matched one of the expected texts, so no other fault is
        // wiped away.
        game.Faults.Clear();
    }

    [Fact]
    public void Of_several_codes_with_one_event_code_a_player_gets_one()
    {
        // FAIR holds nothing itself; the other codes name it as their common event.
        Publish("FAIR", "");
        foreach (var code in new[] { "OVER", "ONE", "TWO" }) Publish(code, """ "soul":5,"codeEvent":"FAIR" """);
        // A claim that is refused uses up neither.
        Check("OVER");
        // The code vanishes between check and claim, so the page still offers it and the server
        // has to refuse.
        Keep("delete from gift_codes where code = 'OVER'");
        game.Play("click btnClaimGiftCode; run .2");
        Assert.Equal(ControlUIGiftCode.SkillNotiGiftCodeNotValid, Message);
        Claim("ONE");
        game.Play("""click "OK"; owns Soul 955""");
        Check("TWO");
        // TWO was never claimed, but ONE has used up the event for this player.
        Assert.Equal((ControlUIGiftCode.SkillNotiGiftCodeUsed, ""), (Message, Listed));
    }

    [Fact]
    public void A_code_typed_while_another_is_checked_does_not_get_its_rewards()
    {
        // The reply for LANTERN comes 2 seconds late, after X was typed; the 3 seconds let it
        // arrive, and it must not bring up the claim button.
        using (new Spoilt(Config.RouterGiftCodeCheck, static text => text, 2))
            game.Play("click txtGiftCode; type LANTERN; click btnGetGiftCode; click txtGiftCode; type X; run 3");
        Assert.Equal((false, true), (Page.btnClaimGiftCode.Object.Active, Page.btnGetGiftCode.Usable));
    }

    [Fact]
    public void Without_a_good_reply_nothing_is_given_and_the_page_goes_on()
    {
        foreach (var how in new[] { BadReply.Empty, BadReply.Cut, BadReply.OtherShape })
        {
            using var spoilt = new Spoilt(Config.RouterGiftCodeCheck, how);
            Check("LANTERN");
            Assert.EndsWith(UtilityGame.DisconnectServer, Message);
        }
        Assert.All(game.Faults, static fault => Assert.Contains("cannot be read", fault));
        game.Faults.Clear();
        Check("LANTERN");
        // The page must give up waiting within 21 seconds by itself, and unpaid.
        game.Play("server silent; click btnClaimGiftCode; wait waiting; run 21; gone waiting; server on; owns Soul 950");
        Assert.Equal(UtilityGame.DisconnectServer, Message);
        Claim("LANTERN");
        game.Play("owns Soul 1000");
    }

    [Fact]
    public void A_claim_whose_reply_is_lost_pays_at_the_next_try_and_then_never_again()
    {
        Check("HOUSEWARMING");
        // The claim reaches the server and only its reply is lost, so the game has paid nothing
        // yet.
        using (new Spoilt(Config.RouterGiftCodeClaim, BadReply.None)) game.Play("click btnClaimGiftCode; run 21; owns Soul 950");
        Assert.Equal((UtilityGame.DisconnectServer, "HOUSEWARMING"), (Message, Page.txtGiftCode.Text));
        Restart();
        OpenPage();
        // After 31 days the code is no longer valid for a new claim. That it still pays 30 Soul
        // shows that the earlier claim is honoured.
        game.Play("later 31 days");
        Claim("housewarming");
        game.Play("""click "OK"; owns Soul 980""");
        Check("HOUSEWARMING");
        Assert.Equal(ControlUIGiftCode.SkillNotiGiftCodeNotValid, Message);
    }

    [Fact]
    public void A_stranger_cannot_use_up_a_players_code()
    {
        var (account, secret) = (DeskAccount.Current!, DeskAccount.Current!.secret);
        // A secret that does not belong to the account must be refused, and the success further
        // down shows that the refusal did not use up the code.
        account.secret = new string('b', 64);
        Check("LANTERN");
        Assert.Equal(UtilityGame.DisconnectServer, Message);
        account.secret = secret;
        Profile.isLoggedGoogle = false;
        Claim("LANTERN");
        Assert.Equal(Success, Visit.Notice);
    }

    [Fact]
    public void Kept_costumes_are_given_again_but_never_twice()
    {
        Profile.isHuyetNguyetnv2 = true;
        Manager.SaveDataPlayerCreated();
        // The first start gives the costumes that belong to the saved flag. The second would turn
        // the list into 5, 7, 5, 7 if it gave them again.
        for (var start = 0; start < 2; start++)
        {
            Restart();
            Manager.isBuyVersion = true;
            OpenPage();
        }
        Assert.Equal([5, 7], Profile.dataSkinHeroes.GetDataSkinHero(1).ownedSkinsId);
        Assert.Null(Visit.Notice);
    }
}
