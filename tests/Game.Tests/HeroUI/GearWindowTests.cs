/*
 * Drives the gear window of the hero menu through short scripts and checks what its four cards
 * show, offer and store. A test opens a Visit for a hero of a given level, may prepare design
 * tables or purse in the callback, plays steps such as "open Update; click weapon/btnUpdateGold",
 * and then reads the cards, the popups or the stored records. Levels are counted from 0 in the
 * data and from 1 on the screen, so a hero of shown level 18 wears gear of level 18 / 3 = 6, which
 * a card calls "Lv.7".
 */
using Tavro.Developer;
using Tavro.DevTools;
using Tavro.Stat;
using static Tavro.Tests.Books;
using static Tavro.Tests.Growth;
using static Tavro.Tests.Visit;

namespace Tavro.Tests;

/// <summary>The sample hero's gear is at a third of the hero's level.</summary>
public sealed class GearWindowTests
{
    static ControlUIUpdateChar Gears => UI.controlUpgradeEquipment!;

    /// <summary>
    /// Either price is enough for an offer, so a row counts as closed only when both buttons are
    /// unusable.
    /// </summary>
    static bool IsOffered(TypeUIUpdateChar row) => row.btnUpdateGold.Usable || row.btnUpdateGem.Usable;

    [Fact]
    public void A_card_shows_its_numbers_and_hides_a_price_of_nothing()
    {
        // The hero of level 18 wears gear 6, so rows 6 and 7 are the present and the next level.
        // The card shows the difference between them: 135 - 120 gives "+15", and .06 - .05 gives
        // "+1%".
        using var visit = new Visit(18, static () =>
        {
            (Gear(6).Attack, Gear(7).Attack, Gear(6).Critical, Gear(7).Critical) = (120, 135, .05f, .06f);
            (Gear(6).PriceGold, Gear(6).PriceSoul) = (12_500, 0);
        });
        visit.Play("""
            open Update; expect weapon/txtLevel "Lv.7"; expect weapon/txtValue "+120"; expect weapon/txtValueNext "+15"; expect weapon/goldPrice "12.5K"
            expect armulet/txtValue "+5%"; expect armulet/txtValueNext "+1%"; gone btnUpdateGem; click weapon/btnUpdateGold
            """);
        // Right after the click the number is still on its way from 120 and must not have reached
        // 135. The next script waits for the end of it, and for the soul button, which row 7
        // brings back.
        Assert.InRange(int.Parse(Gears.weapon.txtValue.label.Text), 120, 134);
        visit.Play("expect weapon/txtValue \"+135\"; wait weapon/btnUpdateGem");
    }

    /// <summary>From the first upgrade to the last. Critical damage is a share, which a card tells in percents.</summary>
    [Fact]
    public void A_card_promises_what_the_hero_then_gains_and_asks_no_price_for_what_does_not_exist()
    {
        using var visit = new Visit(150);
        visit.Play("open Update");
        var hero = Manager.currentDataPlayer;
        // A learnt skill multiplies the sum of hero and gear, so with skills the hero would gain
        // more than the card promises.
        hero.skillData.Clear();
        Dictionary<TypeUIUpdateChar, Func<int>> numbers = new()
        {
            [Gears.weapon] = () => GameManager.GetHeroStat(0, hero, [])![StatType.PhysicalDamage],
            [Gears.armor] = () => GameManager.GetHeroStat(0, hero, [])![StatType.PhysicalDefense],
            [Gears.ring] = () => GameManager.GetHeroStat(0, hero, [])![StatType.Health],
            [Gears.armulet] = () => (int)MathF.Round(Gear(hero.itemVong.level).Critical * 100),
        };
        UI.SetLevelItems(0);
        for (var level = 0; level < 149; level++)
        {
            // ToList takes the numbers now. Left lazy, the query would run after SetLevelItems and
            // compare the new level with itself.
            var before = numbers.Select(static card => (card.Key, card.Value(), int.Parse(card.Key.txtValueNext.Text.Trim('+', '%')))).ToList();
            Assert.All(numbers.Keys, static card => Assert.True(Seen(card.btnUpdateGold) && Seen(card.btnUpdateGem)));
            UI.SetLevelItems(level + 1);
            // Level and piece stand in the tuple so that a failure names them. With 120 now and a
            // promise of 15, the hero must have 135 afterwards. A promise of 0 is compared with 0
            // and so fails for any piece that already gives something, which makes every step up
            // to the last bring a gain.
            foreach (var (card, now, promise) in before)
                Assert.Equal((level, card.equipmentType, now + promise), (level, card.equipmentType, promise > 0 ? numbers[card]() : 0));
        }
        Assert.All(numbers.Keys, static card => Assert.False(Seen(card.btnUpdateGold) || Seen(card.btnUpdateGem)));
    }

    [Fact]
    public void The_exact_price_is_enough_and_one_less_buys_nothing_but_says_what_is_missing()
    {
        using var visit = new Visit(8);
        // A hero of level 8 wears gear 2, as 8 / 3 is cut to 2, so the price in question is that
        // of row 2.
        SetCurrency(TypeResourcesValue.Gold, Gear(2).PriceGold - 1);
        SetCurrency(TypeResourcesValue.Soul, 0);
        visit.Play("open Update; click weapon/btnUpdateGold");
        Assert.Contains("You need 1 :gold: more.\nBattles", Notice);
        visit.Play("press Escape; click weapon/btnUpdateGem");
        // Missing soul opens the BuyItem popup, while missing gold is told in the notice above.
        // Neither way may raise the level or the daily count.
        Assert.Equal((PopupType.BuyItem, $"You need {Gear(2).PriceSoul} :soul: more."), (PopupManager.Instance.currentPopup, Missing));
        Assert.Equal((2, 0), (Manager.currentDataPlayer.itemWeapon.level, GameCounter.Instance.dailyUpgradedItemTime.Values.Sum()));

        // One more gold makes the purse match the price exactly. That lights the mark on the
        // bottom bar, and the purchase, which leaves 0 gold, puts it out again.
        visit.Play("press Escape; give Gold 1");
        Assert.True(UI.controlUIBottom.notiUpdate!.Active);
        visit.Play("click weapon/btnUpdateGold; owns Gold 0; expect weapon/txtLevel \"Lv.4\"");
        Assert.False(UI.controlUIBottom.notiUpdate.Active);
        Assert.Equal(1, GameCounter.Instance.dailyUpgradedItemTime[EquipmentType.Weapon]);
        // The log gets the level as shown, 4, although the hero's data now holds 3.
        Assert.Contains("""
            "Param0":"Weapon","Param1":4,"Param2":"Resources_0"
            """, Told("MM_Upgrade_Equip"));
    }

    /// <summary>The choice of heroes, the achievements and the quests go by the list.</summary>
    [Fact]
    public void A_new_level_of_each_piece_is_saved_with_the_hero_and_in_the_list_of_heroes()
    {
        using var visit = new Visit(18);
        visit.Play("open Update; click weapon/btnUpdateGem; click armor/btnUpdateGem; click ring/btnUpdateGem; click armulet/btnUpdateGem");
        // Both records are loaded through RecordStore instead of being read from Manager, so an
        // upgrade that changed only the running game would fail here.
        var (hero, entry) = (RecordStore.LoadDataPlayer(0)!, RecordStore.LoadDataCreatePlayer()!.listPlayerCreated[0]);
        Assert.Equal((7, 7, 7, 7), (hero.itemWeapon.level, hero.itemArmor.level, hero.itemRing.level, hero.itemVong.level));
        Assert.Equal((7, 7, 7, 7), (entry.LvWeapon, entry.LvArmor, entry.LvRing, entry.LvVong));
    }

    /// <summary>
    /// The first number counts from 0 and the second from 1. Gear 7 has caught up with a hero of
    /// shown level 8, so nothing is offered, while gear 6 has one step left. Gear 149 is the last
    /// level for any hero.
    /// </summary>
    [Theory]
    [InlineData(7, 8, false)]
    [InlineData(6, 8, true)]
    [InlineData(148, 150, true)]
    [InlineData(149, 150, false)]
    public void Gear_grows_up_to_its_hero_and_to_its_last_level(int gear, int shownLevel, bool isOffered)
    {
        using var visit = new Visit(shownLevel);
        UI.SetLevelItems(gear);
        visit.Play("open Update");
        Assert.Equal((gear, isOffered), (Manager.currentDataPlayer.itemVong.level, IsOffered(Gears.ring)));
        Assert.Equal((gear == 149, gear < 140), (Gears.ring.txtValueNext.Text == "Max", Gears.ring.later.Active));
        // Only the case of gear 7 goes on: the hero rises to 11, shown as "12", and the window
        // must offer the ring again without being reopened.
        if (gear != 7) return;
        Manager.HeroLv.SetLevel(11);
        Assert.Equal((true, "12"), (IsOffered(Gears.ring), Gears.heroLevel.Text));
    }

    [Fact]
    public void The_hero_in_the_window_takes_the_new_look_even_while_a_costume_is_worn()
    {
        using var visit = new Visit(13);
        MainMenuController.Instance!.EquipSkin(3);
        visit.Play("open Update");
        Assert.Equal("weapon-0 armour-0", Gears.stand.Shown!.anim!.Look);
        // A hero of level 13 wears gear 4, shown as "Lv.5", so the next look is one step away. The
        // click reaches it, and the card then points to the look after that, at "Lv.11".
        Assert.Equal(("items/gear/armour-0/1", "Lv.6"), (Gears.armor.laterLook.Image!.Name, Gears.armor.laterLevel.Text));
        visit.Play("click armor/btnUpdateGem");
        Assert.Equal(("weapon-0 armour-1", "items/gear/armour-0/1"), (Gears.stand.Shown.anim.Look, Gears.armor.ImgType.Image!.Name));
        Assert.Equal(("items/gear/armour-0/2", "Lv.11"), (Gears.armor.laterLook.Image!.Name, Gears.armor.laterLevel.Text));
        // Only the figure in the window drops the costume; the one in the main menu keeps it.
        Assert.Equal(3, MainMenuController.Instance.Figure.SkinId);
    }

    [Fact]
    public void The_row_of_pictures_shows_any_heros_pieces_and_refuses_what_is_none()
    {
        using var game = new SampleGame(new(Level: 1));
        var row = Templates.Current.Make("HeroUI/GearIcons", UI.Object)!.Get<InfoItem>()!;
        // The loop also passes None, which must leave one fault and no picture. Weapon and armour
        // have pictures for each hero, here 2, while ring and amulet share theirs.
        foreach (var type in Enum.GetValues<EquipmentType>()) row.LoadIconEquipment(type, 2, 5);
        Assert.Equal(
            ["items/gear/weapon-2/5", "items/gear/armour-2/5", "items/gear/ring/5", "items/gear/amulet/5"],
            new[] { row.weapon, row.armor, row.ring, row.vong }.Select(static piece => piece.ImgType.Image!.Name));
        Assert.EndsWith("TypeItem is not exist: None", Assert.Single(game.Faults));
    }

    /// <summary>
    /// The typed number is a shown level, so "30" stores 29. "999" is held to the last level, 149,
    /// and "x" leaves the ring at 2.
    /// </summary>
    [Theory]
    [InlineData(false, "30", 2)]
    [InlineData(true, "30", 29)]
    [InlineData(true, "999", 149)]
    [InlineData(true, "x", 2)]
    public void Only_the_test_mode_sets_a_level_for_nothing(bool isTest, string typed, int level)
    {
        using var visit = new Visit(8);
        DeveloperBuild.Install();
        Manager.isTest = isTest;
        visit.Play("open Update");
        Assert.Equal(isTest, Seen(Gears.ring.inputChest!));
        Gears.ring.inputChest!.Text = typed;
        // Called directly, because the field is hidden outside the test mode and the refusal has
        // to hold there as well.
        Gears.ring.ChestLevel();
        Assert.Equal(level, Manager.currentDataPlayer.itemRing.level);
    }

    [Fact]
    public void A_price_that_cannot_be_paid_is_seen_before_the_click_which_still_answers()
    {
        // The purse holds exactly one weapon upgrade. After it is bought, the gold buttons of both
        // cards must look off, since they draw on the same purse.
        using var visit = new Visit(20, static () =>
        {
            SetCurrency(TypeResourcesValue.Gold, Growth.Gear(Manager.currentDataPlayer.itemWeapon.level).PriceGold);
            Manager.dataPlayerCreated.accumulateSpendLocal = .01f;
        });
        var (weapon, ring) = (UI.controlUpgradeEquipment!.weapon, UI.controlUpgradeEquipment.ring);
        visit.Play("open Update; run .1");
        Assert.Equal((false, false), (weapon.btnUpdateGold.LooksOff, ring.btnUpdateGem.LooksOff));
        visit.Play("click weapon/btnUpdateGold; run .1");
        Assert.Equal((true, true, false), (weapon.btnUpdateGold.LooksOff, ring.btnUpdateGold.LooksOff, ring.btnUpdateGem.LooksOff));
        visit.Play("click ring/btnUpdateGold");
        Assert.NotNull(Notice);
        // Where every question has it, although here it is the bright one.
        Assert.True(PlaceOf("button_no").X < PlaceOf("button_yes").X);

        // Looks only at texts that are active in the scene, because the popup may hold hidden ones
        // with the same key.
        static Vector2 PlaceOf(string key) => Drive.PlaceOf(PopupManager.Instance.controlNotification!.Object.GetAll<Localize>()
            .Find(text => text.localizationKey == key && text.Object.ActiveInTree)!.Object);
    }

    /// <summary>The sample hero of level 18 wears gear of level 7. Being short asks for gold only when it is pressed, not when it is held.</summary>
    [Theory]
    [InlineData(3, 10)]
    [InlineData(11, 18)]
    [InlineData(30, 18)]
    public void A_price_that_is_held_raises_the_piece_as_far_as_gold_and_hero_allow(int paid, int shown)
    {
        using var visit = new Visit(18);
        // PriceOf adds up the prices from gear 6 upwards. Gold for 3 levels ends at 6 + 3 = 9,
        // shown as "Lv.10". Gold for 11 reaches the hero's own level, 18, and gold for 30 stops
        // there too.
        var gold = PriceOf(paid);
        SetCurrency(TypeResourcesValue.Gold, gold);
        visit.Play("open Update; run .5");
        // The button stays pressed for the whole run, and the script checks the level before the
        // release.
        Input.Current.Press(Drive.PlaceOf(Gears.weapon.btnUpdateGold.Object));
        visit.Play($"run 6; expect weapon/txtLevel \"Lv.{shown}\"");
        Input.Current.Release();
        visit.Play("run .5");
        Assert.Equal((shown - 1, true), (Manager.currentDataPlayer.itemWeapon.level, PopupManager.Instance.IsAllPopupClose));
        // Just the levels gained may be paid: shown 18 means 18 - 7 = 11 of them, so in the last
        // case the gold for the other 19 is left.
        Assert.Equal(gold - PriceOf(shown - 7), ResourcesUtil.Instance.GetResourceGold());

        static int PriceOf(int levels) => Enumerable.Range(6, levels).Sum(static level => Gear(level).PriceGold);
    }
}
