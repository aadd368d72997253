/*
 * Covers the way to a new hero: which classes are free, sold or locked, how one is bought or
 * tried, what names are allowed, and how the skill wheel turns. Most tests build a Camp, set
 * playerDataIndex to a class, call the methods behind the buttons and read the window. Two play
 * the same way in a whole game through a Visit. Offers depend on rows of ObjectDataManager, which
 * Open and SetPrice change before the window is asked.
 */
namespace Tavro.Tests;

public sealed class CreationTests
{
    /// <summary>Lets a class be bought without clearing a stage first.</summary>
    static PurchaseHeroData Open(int heroId)
    {
        // Changes the shared row itself and hands it back, so that a caller can go on to set its
        // price or its trial price.
        var row = ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(heroId)!;
        (row.idMapUnlock, row.idStageUnlock) = (0, 0);
        return row;
    }

    /// <summary>Pip, who is number 2, costs 140 soul.</summary>
    static void SetPrice() => ObjectDataManager.Instance.inAppPurchaseHero.GetPurchaseHeroData(2)!.gem = 140;

    /// <summary>
    /// Names the parts that are active, in the fixed order of this table, so one comparison also
    /// proves that nothing else is offered.
    /// </summary>
    static string Offered(ControlUICreateCharacter making) => string.Join(' ', new (string Name, SceneObject Part)[]
    {
        ("create", making.btnNext), ("name", making.ipName), ("prices", making.purchaseCharacter.Object),
        ("try", making.btnTry), ("paid", making.btnTryPrice), ("locked", making.unlock),
    }.Where(static part => part.Part.Active).Select(static part => part.Name));

    [Theory]
    [InlineData(0, false, "create name")]
    [InlineData(1, false, "create name")]
    [InlineData(2, false, "locked")]
    [InlineData(2, true, "prices try")]
    public void A_class_is_free_sold_or_locked(int heroId, bool opened, string offered)
    {
        using var camp = new Camp();
        if (opened) Open(heroId);
        camp.Making.playerDataIndex.Index = heroId;
        camp.Making.UpdateInfoCharacter();
        Assert.Equal(offered, Offered(camp.Making));
        // Seen gives -1 unless exactly one figure is visible, so a figure left over from another
        // class would fail here.
        Assert.Equal(heroId, camp.Seen(camp.Scene.createWindow));
    }

    [Theory]
    [InlineData(LanguageType.English, "Pip builds it in the morning and fires it by noon.")]
    [InlineData(LanguageType.Thai, "พิปประกอบตอนเช้า เที่ยงก็ได้ยิง")]
    public void A_locked_class_makes_curious_with_one_sentence(LanguageType language, string sentence)
    {
        using var camp = new Camp();
        // Must come after the Camp, which sets English itself, and before the update, which writes
        // the sentence.
        Localize.CurrentLanguage = language;
        camp.Making.playerDataIndex.Index = 2;
        camp.Making.UpdateInfoCharacter();
        Assert.Equal(sentence, camp.Making.teaser!.Text);
    }

    [Fact]
    public void A_class_on_sale_without_a_price_is_free()
    {
        using var camp = new Camp();
        // Opened but with neither a soul price nor a money price, the class must count as free and
        // not as a sale for nothing.
        var row = Open(4);
        (row.gem, row.dola) = (0, 0);
        Assert.Equal(HeroOffer.Free, ControlUICreateCharacter.OfferOf(4));
    }

    [Theory]
    [InlineData(139, false)]
    [InlineData(140, true)]
    public void Soul_buys_a_class_if_there_is_enough(int soul, bool bought)
    {
        using var camp = new Camp("Ash 0");
        Open(2);
        SetPrice();
        // AddResource takes a difference, so the wanted amount less the present one brings the
        // purse to exactly 139 or 140.
        ResourcesUtil.Instance.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Soul, soul - (int)ResourcesUtil.Instance.GetResourceSoul(), true);
        // This camp already has a hero, so the window for a new one is opened here. The tests with
        // an empty camp use it straight away.
        camp.Scene.ShowCreate();
        camp.World.Step(2);
        camp.Making.playerDataIndex.Index = 2;
        camp.Making.OnClickBuyGem();
        // After the purchase the class is offered like a free one, with a name to enter. One soul
        // too few leaves the prices, the purse and the notice as they were.
        Assert.Equal(bought ? "create name" : "prices try", Offered(camp.Making));
        Assert.Equal(bought ? 0 : soul, ResourcesUtil.Instance.GetResourceSoul());
        Assert.Equal(bought ? "Pip fights for you now!" : "", camp.Notice);
    }

    [Fact]
    public void Who_saves_soul_for_a_hero_reads_that_another_costs_nothing_until_he_has_him()
    {
        using var visit = new Visit(20, SetPrice);
        visit.Play("press Escape; press Escape; wait freeTag; click new-hero; run .5");
        Assert.Equal("Brunna Free, Pip :soul:140", Tags());
        // Making a Brunna turns her from a free offer into a hero that is had, so afterwards only
        // Pip carries a tag.
        visit.Play("click \"Brunna\"; click naming/name; type Ash; click create/next; wait mainMenu; run 2");
        visit.Play("press Escape; gone ShowItems/frame; run 3; press Escape; press Escape; wait new-hero; gone freeTag; click new-hero; run .5");
        Assert.Equal("Pip :soul:140", Tags());

        // Reads only tiles whose price tag is active, so classes without an offer do not appear.
        string Tags() => string.Join(", ", visit.Game.World.Scene.GetAll<ItemCharacter>().Where(static tile => tile.priceTag!.Active)
            .Select(static tile => $"{tile.title!.Text} {tile.price!.Text}"));
    }

    [Fact]
    public void Who_can_pay_a_hero_sees_him_and_sets_out_with_one_more_click()
    {
        using var visit = new Visit(20, static () =>
        {
            Visit.SetCurrency(TypeResourcesValue.Soul, 100);
            SetPrice();
        });
        // 100 of 140 soul bring up the hint that 40 are missing. With 40 more the question comes;
        // a no keeps all 140, a yes leaves 0 and makes Pip ready to set out.
        visit.Play("""
            press Escape; press Escape; wait SelectCharacter; run .5; click new-hero; run .5; click "Pip"; expect purchase/amount "100"
            click purchase/gem; expect suggestion/text "You need 40 :soul: more."; press Escape; gone suggestion/close; give Soul 40
            click purchase/gem; expect notice/text "Pip joins for :soul:140. Pay with the soul that you have saved?"; click "No"; owns Soul 140; run .5
            click purchase/gem; click "Yes"; expect notice/text "Pip fights for you now!"; wait notice/prize; click "OK"; gone notice/text
            click create/next; wait mainMenu
            """);
        Assert.Equal((2, 0), (GameManager.Instance.selectedHeroId, ResourcesUtil.Instance.GetResourceSoul()));
    }

    [Theory]
    [InlineData("", null)]
    [InlineData("   ", null)]
    [InlineData("\u3164", null)]
    [InlineData("\ufe0f", null)]
    [InlineData("\u200d", null)]
    [InlineData("\u2800 \u200c\U000e0100\u3000\uffa0", null)]
    [InlineData("\u3164Ash\u200d", "Ash\u200d")]
    [InlineData("\u2764\ufe0f", "\u2764\ufe0f")]
    [InlineData(" Ash ", " Ash ")]
    [InlineData("[b]Ash:x:", "bAshx")]
    [InlineData("Bartholomew the Great", "Bartholomew the ")]
    public void A_hero_has_the_name_that_was_written(string written, string? name)
    {
        // Text with nothing visible counts as no name. Once there is a visible sign, spaces and
        // joiners around it stay, but U+3164 is dropped, as are square brackets and colons. The
        // rest is cut after 16 characters: "Bartholomew the " is exactly that long.
        using var camp = new Camp();
        camp.Making.ipNamePlayer.Text = written;
        camp.Making.Next();
        // A second click must not make a second hero; SingleOrDefault would throw if there were
        // two.
        camp.Making.Next();
        Assert.Equal(name, camp.Heroes.SingleOrDefault()?.Name);
        Assert.Equal(name is not null, camp.Scene.IsLeaving);
        Assert.Equal(name is null, camp.Notice.StartsWith("Every hero needs a name", StringComparison.Ordinal));
    }

    [Fact]
    public void A_class_that_was_played_once_is_had_and_the_first_day_is_noted()
    {
        using var camp = new Camp();
        // The epoch stands for a first day not noted yet, and making the hero must replace it with
        // today.
        GameCounter.Instance.allTimeCounterData.CreateTime = new TimeInGame(DateTime.UnixEpoch);
        Assert.False(GameManager.Instance.dataPlayerCreated.IsUnlockedHero(1));
        camp.Making.playerDataIndex.Index = 1;
        camp.Making.ipNamePlayer.Text = "Bess";
        camp.Making.Next();
        Assert.True(GameManager.Instance.dataPlayerCreated.IsUnlockedHero(1));
        Assert.Equal(UtilityGame.TimeDeviceNow.Date, GameCounter.Instance.allTimeCounterData.CreateTime.DateTime.Date);
    }

    [Theory]
    [InlineData(false, 0, 0), InlineData(true, 3, 0), InlineData(true, 2, 2)]
    public void A_trial_costs_its_tickets_once_and_is_not_begun_without_them(bool isPaid, int tickets, int left)
    {
        using var camp = new Camp("Ash 0");
        Open(2).tryPrice = 3;
        var owned = ResourcesUtil.Instance;
        // Again a difference, which sets the tickets to the number of the case. The trial costs 3,
        // so 2 are not enough and must stay untouched.
        owned.AddResource(TypeResources.Resources, (int)TypeResourcesValue.Skip, tickets - (int)owned.GetResourceSkip(), true);
        camp.Scene.ShowCreate();
        camp.World.Step(2);
        camp.Making.playerDataIndex.Index = 2;
        // Clicks twice at once, so that a second charge would show as less than 0 tickets left.
        for (var click = 0; click < 2; click++) (isPaid ? (Action)camp.Making.OnClickTryPrice : camp.Making.OnClickTry)();
        camp.World.Run(.5);
        // Holds for these cases only: both trials that begin end with no tickets, and the one that
        // is refused keeps its 2.
        var begins = left == 0;
        Assert.Equal((left, begins, begins), (owned.GetResourceSkip(), GameManager.Instance.isTryingHero, Preferences.HasKey("TRYHERO2")));
        Assert.Equal(begins ? nameof(NameScene.loadingScene) : nameof(NameScene.SelectCharacter), camp.World.Scene.Name);
    }

    [Fact]
    public void Any_drawn_name_fits()
    {
        using var camp = new Camp();
        // The names are drawn at random, hence many tries. Each must be two words with one space
        // between, so a name cut short at the space would fail.
        for (var i = 0; i < 100; i++)
        {
            camp.Making.OnClickRandomButton();
            Assert.Matches(@"^\S+ \S+$", camp.Making.ipNamePlayer.Text);
        }
    }

    [Fact]
    public void The_wheel_brings_the_chosen_skill_down_and_begins_anew_with_another_class()
    {
        using var camp = new Camp();
        var wheel = camp.Scene.createWindow.Find("wheel")!;
        var name = camp.Find<Label>("skill-name");
        var icons = wheel.GetAll<ItemSkillCreateCharacter>();

        icons[2].ButtonEquip();
        camp.World.Run(1);
        Assert.Equal("Millwheel", name.Text);
        // The chosen icon hangs straight below the middle of the wheel: the same X, a smaller Y.
        Assert.Equal(wheel.Position.X, icons[2].Position.X, .001f);
        Assert.True(icons[2].Position.Y < wheel.Position.Y);
        // The icons stay upright while the wheel turns. The remainder is taken to the nearest full
        // turn, so 359.995 counts as -0.005 and not as far from 0.
        Assert.All(icons, static icon => Assert.Equal(0, MathF.IEEERemainder(icon.Object.Rotation.Degrees, 360), .01f));

        var turned = wheel.LocalRotation.Degrees;
        icons[0].ButtonEquip();
        camp.World.Run(.5);
        // The basic attack changes the name but leaves the wheel at the angle that it had.
        Assert.Equal(("Basic Attack", turned), (name.Text, wheel.LocalRotation.Degrees));

        icons[3].ButtonEquip();
        // The class changes before the turn to icon 3 has had any time to run. That turn must be
        // dropped, or the wheel would not rest at 0 for the new class.
        camp.Making.playerDataIndex.Index = 1;
        camp.World.Run(.5);
        Assert.Equal(("Basic Attack", 0f, true), (name.Text, wheel.LocalRotation.Degrees, icons[0].isEquip));
    }
}
