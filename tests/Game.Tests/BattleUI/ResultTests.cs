/*
 * Tests what follows a battle: the result window with its news and loot, the offer to fight on,
 * the gift for a video, the pop-up of new levels and the advice after a loss. A Campaign supplies
 * the running battle, and its static members read the player's gold, souls and stamina. Some tests
 * play to a real end with Win, Die or RunOutOfTime; others call End, which opens the window with a
 * made-up result. Changes to game data are made before the battle ends, and payments are often
 * checked after a restart, so that they must have been saved.
 */
using static Tavro.Tests.Campaign;

namespace Tavro.Tests;

public sealed class ResultTests
{
    static ControlUIModeBase Hud => ControlUIModeBase.controls!;

    static T Part<T>() where T : Component => Hud.controlUIWinLose!.GetInChildren<T>(true)!;

    static string Music => SoundManager.Instance.audioPlayBgm.Clip!.Name;

    /// <summary>
    /// Opens the result without a fight. The values are handed over before the dialog opens, since
    /// it shows them. The game is paused as after a real battle, yet the 1.5 seconds run on for the
    /// window to unfold.
    /// </summary>
    static void End(Campaign battle, DataWinLose result)
    {
        battle.Mode.isFinishGame = battle.Mode.canBackToMenu = true;
        UtilityGame.PauseGame();
        Hud.SetValueWinLose(result);
        Hud.OpenWinLoseDialog();
        battle.Game.Play("run 1.5");
    }

    /// <summary>
    /// A row shows its sentence either as plain text or as a button that leads somewhere. The
    /// active one of the two is read, in the order of the rows.
    /// </summary>
    static List<string> News =>
    [
        .. Part<ControlUIPVEWinLose>().sentences.Cells<ResultNews>().Select(static row => (row.told.Active ? row.told : row.way).GetInChildren<Label>()!.Text),
    ];

    [Theory]
    [InlineData(true, 2, "Stage cleared", "Next")]
    [InlineData(false, 0, "A glorious defeat", "Back")]
    public void A_result_tells_how_it_went_while_time_stands_still(bool isWin, int stars, string title, string wayOut)
    {
        using var battle = new Campaign();
        // Without a video there is no gift, so its button must be gone.
        AdvertisementManager.Instance.IsReadyVideo = false;
        End(battle, new DataWinLosePVE(isWin, stars, 53, 59));
        battle.Game.Play($"expect lbTitle \"{title}\"; expect time/now/value \"00:53\"; expect time/best/value \"00:59\"; gone record; gone btnGift");
        // A star counts when it can be seen and is fully opaque; one that is lost may still be
        // there, but faded.
        Assert.Equal(stars, Part<StarWinLose>().sprStars.Count(static star => star.ActiveInTree && star.Get<Sprite>()!.Alpha == 1));
        Assert.Equal(isWin, Hud.Object.Find("Result/won")!.Active);
        // The stage was won in 53 seconds, 5 more than the 48 that three stars allow. A loss
        // brings no news.
        Assert.Equal(isWin ? ["Three stars up to 00:48, missed by 5 s"] : [], News);
        Assert.Equal(isWin ? "music/victory" : "music/defeat", Music);
        // Ten seconds outlast the short piece for victory or defeat, and the menu's music follows
        // it. It must then go on when the menu itself opens.
        battle.World.Run(10);
        Assert.Equal("music/menu", Music); // And not the battle's once more.
        battle.Game.Play($"click \"{wayOut}\"; wait mainMenu");
        Assert.Equal("music/menu", Music);
    }

    /// <summary>
    /// Two sentences at most, and what changes most comes first. The level is that of the hero as he began; Hard is open after three stars, and far above
    /// whoever is new.
    /// </summary>
    [Theory]
    [InlineData(0, 14, TypeLevelMap.Normal, 17, -1, "The road to Sunken Court lies open.", "Now open at home: Ladder")]
    [InlineData(0, 14, TypeLevelMap.Normal, 17, 31, "The road to Sunken Court lies open.", "Already made, in your bag: Dragonfly Brooch")]
    [InlineData(5, 14, TypeLevelMap.Normal, 91, -1, "All lands are free! Harder roads wait.", "*")]
    [InlineData(0, 14, TypeLevelMap.Hell, 17, -1, "Claim {soul} :soul: for it under Deeds.", "Bramble Knight has fallen!")]
    [InlineData(0, 2, TypeLevelMap.Normal, 3, -1, "Now open at home: Bag"), InlineData(0, 4, TypeLevelMap.Normal, 5, -1, "Now open at home: Costumes")]
    [InlineData(1, 1, TypeLevelMap.Normal, 18, -1, "Now open at home: Raids")]
    [InlineData(1, 2, TypeLevelMap.Normal, 18, -1), InlineData(1, 2, TypeLevelMap.Normal, 60, -1, "Hard is open here, meant for level *")]
    public void A_win_tells_what_else_it_has_brought(int map, int stage, TypeLevelMap difficulty, int level, int found, params string[] told)
    {
        // The loot is added to the battle's mode before End, because the news are drawn from it. A
        // found of -1 means that no accessory was picked up, and a win on Hell first needs the
        // fifteen stages of the first map.
        using var battle = new Campaign(level: level - 1);
        if (difficulty == TypeLevelMap.Hell) DevTools.SamplePlayer.WinStages(15);
        (battle.Mode.mapId, battle.Mode.stageId, battle.Mode.typeMap) = (map, stage, difficulty);
        if (found >= 0) battle.Mode.AddAccessory(TypeResources.Accessory, found, 1);
        End(battle, new DataWinLosePVE(true, 3, 60, 60));
        // The number is compared first, because Zip stops at the shorter list and would pass over
        // a missing or surplus sentence.
        Assert.Equal(told.Length, News.Count);
        var soul = $"{Books.SoulFor(AchievementType.CavalrymanIsNothing)}";
        // Sentences are compared by their beginning, and a closing * marks those whose rest is
        // left open. A lone * becomes empty and accepts whatever text stands there.
        foreach (var (sentence, shown) in told.Zip(News)) Assert.StartsWith(sentence.TrimEnd('*').Replace("{soul}", soul), shown);
    }

    [Fact]
    public void A_harder_stage_that_a_win_names_is_a_click_away()
    {
        using var battle = new Campaign(level: 40);
        // Two stars before the win leave Hard shut, so this win is what opens it and puts the
        // sentence on the window.
        GameManager.Instance.dataPlayerCreated.listDataMap[0].GetDataMap(TypeLevelMap.Normal)[0].star = 2;
        battle.Win();
        battle.AwaitDialog();
        battle.Game.Play("run 1; click sentences/way; wait mainMenu; wait MapRequest/play");
        var request = Visit.UI.controlRequestMap!;
        // The click leads to the first stage on Hard, not to the Normal one just played. The
        // chosen stage is null again, so the request does not come back on a later visit to the
        // menu.
        Assert.Equal((TypeLevelMap.Hard, 0, null), (request.typeMap, request.stageId, DataSceneManager.Instance.chosenStage));
    }

    /// <summary>Each map's boss leaves one the first time, and his victor can wear it.</summary>
    [Theory, InlineData(0, 17), InlineData(1, 32), InlineData(2, 47), InlineData(3, 60), InlineData(4, 75), InlineData(5, 90)]
    public void A_boss_first_leaves_a_finished_accessory_that_his_victor_can_wear(int map, int level)
    {
        using var game = new SampleGame();
        // A map has fifteen stages, and the boss stands at the last: for map 2 the index is 2 * 15
        // + 14 = 44.
        var drops = ObjectDataManager.Instance.accessoriesData.allMapDropData[map * 15 + 14].GetDataDropByTypeMap(TypeLevelMap.Normal)!;
        // Single fails if the boss has no such group or more than one. The pattern accepts a group
        // whose one reward is an accessory, so mixed groups do not count.
        var left = drops.Single(static group => group.reward is [{ type: TypeResources.Accessory }]);
        Assert.True(Loot.IsSure(left));
        Assert.InRange(AccessoriesHelper.GetAccessoryData(left.reward[0].id).levelRequired, 1, level);
    }

    /// <summary>The stage's stars are the account's, whoever has won them.</summary>
    [Theory, InlineData(2, true), InlineData(3, false)]
    public void What_was_open_before_a_win_is_no_news(int starsBefore, bool isNews)
    {
        using var battle = new Campaign(level: 40);
        // With two stars the win opens Hard and is told. With three it was open already, although
        // this hero may never have been there.
        GameManager.Instance.dataPlayerCreated.listDataMap[0].GetDataMap(TypeLevelMap.Normal)[0].star = starsBefore;
        battle.Win();
        battle.AwaitDialog();
        battle.Game.Play("run 1; wait Result");
        Assert.Equal(isNews, News.Exists(static row => row.StartsWith("Hard is open here")));
    }

    [Fact]
    public void The_loot_has_a_cell_for_each_recipe_and_each_kind_of_other_things()
    {
        using var battle = new Campaign();
        // The multiplier belongs to the tier the player has last had. It appears as x2 beside the
        // loot, while the cell of materials keeps the 7 that were picked up.
        ObjectDataManager.Instance.premiumUserDatas[(int)GameCounter.Instance.LastPremiumUser].multiplierLootMaterials = 2;
        battle.Mode.AddAccessory(TypeResources.Materials, 9, 7);
        battle.Mode.AddAccessory(TypeResources.Recipes, 30, 2);
        battle.Mode.AddAccessory(TypeResources.KeyItem, 1, 1);
        battle.Mode.AddAccessory(TypeResources.Accessory, 37, 1);
        battle.Mode.AddValueResourcesCommon(TypeResourcesValue.Gold, 12345);
        End(battle, new DataWinLosePVE(true, 3, 50, 50));
        battle.Game.Play("expect gold/amount \"+12.3K\"; gone soul/amount; gone nothingFound; expect lbMultiplier \"x2\"; wait record; gone itemEventCoin");

        var loot = Part<ControlUIAccessoryWinLose>();
        // The cells are filled once more on the open window, and the list must still hold these
        // five and no doubles. Two recipes make two cells without a number; seven materials share
        // one cell that says 7.
        loot.InitAndUpdateItems();
        Assert.Equal(
            [(TypeResources.Recipes, 30, ""), (TypeResources.Recipes, 30, ""), (TypeResources.Materials, 9, "7"), (TypeResources.KeyItem, 1, "1"),
                (TypeResources.Accessory, 37, "1")],
            loot.gridMaterial.Object.GetAll<ItemAccessoryWinLose>().Select(static cell => (cell.type, cell.id, cell.lbQuantity.Text)));
    }

    [Fact]
    public void Pumpkins_are_among_what_was_found()
    {
        using var battle = new Campaign();
        DevTools.SamplePlayer.WinStages(3);
        // Pumpkins are all there is to find here, and they alone must keep the line about having
        // found nothing away.
        battle.Mode.AddValueResourcesCommon(TypeResourcesValue.EventCoin, 7);
        End(battle, new DataWinLosePVE(true, 3, 50, 50));
        battle.Game.Play("wait itemEventCoin; expect lbEventCoins \"7\"; gone nothingFound");
    }

    [Fact]
    public void The_revive_names_its_price_and_takes_it_once()
    {
        using var battle = new Campaign(level: 35);
        var soul = Soul;
        // The first offer is for lack of time, at 5 souls. Accepting it takes them and sets the
        // clock running at full speed again.
        battle.RunOutOfTime();
        Assert.Equal("Fight on for 60 more seconds?\nIt costs 5 :soul:. You can add time only once in a battle.", Hud.controlUIContinue.notification.Text);
        Assert.Equal("Enemies left: 12", Hud.controlUIContinue.left.Text);
        battle.Game.Play("expect Revive/title \"Time is up\"; click btnGem; gone btnGem");
        Assert.Equal((soul - 5, 1f), (Soul, battle.World.Clock.Scale));

        // The second offer, after a death, costs 10. Declining it leads to the result and leaves
        // the souls at what the first one left.
        battle.Die();
        battle.Game.Play("expect txtGem \"10 :soul:\"; click Revive/cancel; expect lbTitle \"A glorious defeat\"");
        Assert.Equal(soul - 5, Soul);
    }

    [Fact]
    public void Whoever_lacks_soul_for_the_revive_takes_what_he_has_earned_without_leaving_his_battle()
    {
        using var battle = new Campaign(level: 35);
        // The souls are taken away before the sums are made, because this loss counts as spending
        // and itself completes a deed. The finished quest adds its reward, so the amount on offer
        // comes from three sources.
        Visit.SetCurrency(TypeResourcesValue.Soul, 0);
        var quest = Books.QuestOf(QuestType.UpgardeItem);
        GameManager.Instance.questManager.AddValueToQuest(QuestType.UpgardeItem, quest.required);
        battle.Die();
        // He has just spent a lot.
        var due = Books.SoulForDeeds + Books.SoulFor(AchievementType.GenerousMan) + quest.rewards[0].valueRange.firstValue;
        battle.Game.Play($"click btnGem; expect suggestion/earned \"Deeds: take {due} :soul: now\"; run .5; click wayToSoul; owns Soul {due}; run 1");
        // The window must follow the payment while it is open: the purse shows the new souls, and
        // the button no longer looks switched off.
        Assert.Equal((Soul, false), ((int)Hud.controlUIContinue.purse.Value, Hud.controlUIContinue.btnGem.LooksOff));
        Assert.NotEmpty(Growth.Told("MM_Achievement_Complete"));
        battle.Game.Play("click btnGem; gone btnGem");
        // The offer has been used up, and the hero stands again in the same battle.
        Assert.Equal((0, false), (AchievementManager.Instance.DueSoul, battle.Hero.isDead));
    }

    /// <summary>
    /// A rate of 1 always hits and one of -1 never does, which makes the draw certain. The offers
    /// are tried in their order: with 1, 1, 1 the 10 gold win, and with -1, 1, 1 the 20 souls. If
    /// none hits, nothing is paid.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, "finish", 10, 0, 0)]
    [InlineData(-1, 1, 1, "finish", 0, 20, 0)]
    [InlineData(-1, -1, 1, "finish", 0, 0, 30)]
    [InlineData(-1, -1, -1, "finish", 0, 0, 0)]
    [InlineData(1, 1, 1, "skip", 0, 0, 0)]
    public void The_gift_pays_one_amount_for_a_video_seen_to_its_end(float first, float second, float third, string video, int gold, int soul, int stamina)
    {
        using var battle = new Campaign();
        ObjectDataManager.Instance.listDataVideoRewardInGame[0].itemRangeAndRates = [Offer(0, 10, first), Offer(1, 20, second), Offer(3, 30, third)];
        battle.Game.Play("run 3");
        End(battle, new DataWinLosePVE(true, 3, 50, 50));
        var expected = (Gold + gold, Soul + soul, Stamina + stamina);
        // The gift is closed once by its button and once by Escape, and can be opened again both
        // times. The draws used are remembered meanwhile: one before closing and one after make 0
        // of 2.
        battle.Game.Play("click btnGift; click resetButton; click Gift/close; gone Gift/close; click btnGift; press Escape; gone Gift/close");
        battle.Game.Play("click btnGift; click resetButton; expect resetTime \"0/2\"; expect lbSoulFree \"20\"");
        Assert.False(Hud.controlUIBonus.resetButton.Usable);
        // Six seconds are enough for the video to offer its end; after one second it is skipped.
        battle.Game.Play($"click watchAdsGroup; run {(video == "finish" ? 6 : 1)}; click Video/{video}");
        // Escape on a gift that has been earned must still pay it, as the first three rows expect.
        if (video == "finish") battle.Game.Play("wait claimGift; press Escape");
        battle.Game.Play("gone Gift/close; wait lbTitle");
        // Watching or skipping uses up the offer, even when nothing was won.
        Assert.False(Hud.controlUIWinLose!.btnGift!.Usable);
        battle.Restart();
        Assert.Equal(expected, (Gold, Soul, Stamina));

        static ItemRangeAndRate Offer(int id, int amount, float rate) => new(new ItemRange { id = id, valueRange = new(amount, amount) }, rate);
    }

    [Fact]
    public void A_gift_whose_video_is_not_ready_stays_on_offer()
    {
        using var battle = new Campaign();
        ObjectDataManager.Instance.listDataVideoRewardInGame[0].itemRangeAndRates = [new(new ItemRange { id = 1, valueRange = new(20, 20) }, 1)];
        battle.Game.Play("run 3");
        End(battle, new DataWinLosePVE(true, 3, 50, 50));
        var soul = Soul;
        battle.Game.Play("click btnGift; wait watchAdsGroup");
        // The video fails after the gift has been opened, so the button is there and the click has
        // to cope. A notice comes up and nothing is paid. The gift stays, and the second click
        // finds a video and pays the 20 souls after it.
        AdvertisementManager.Instance.IsReadyVideo = false;
        battle.Game.Play($"""
            click watchAdsGroup; expect notice/text "{Localize.GetLocalizedString("notification_dont_have_ads")}"; owns Soul {soul}; click "OK"
            click watchAdsGroup; wait Video; gone Video; wait claimGift; owns Soul {soul + 20}
            """);
    }

    [Theory]
    [InlineData("1-5", true), InlineData("1-5", false), InlineData("Raid1-1", true), InlineData("Raid1-1", false)]
    [InlineData("Survival", false), InlineData("Trick", false)]
    public void Won_or_lost_there_is_a_gift_after_every_battle_but_a_duel(string name, bool isWon)
    {
        // The variable is given a new game by the restart further down, which a using declaration
        // would forbid; the finally block disposes of whichever game is current.
        var game = new SampleGame();
        try
        {
            game.Play($"show Battle/{name}; run 1");
            var mode = ManagerModeBase.Instance;
            // The hero cannot be commanded at first. Winning or dying waits until he can.
            game.World.Until(() => mode.GetPlayer().isControl);
            if (isWon) Clear(game.World, () => mode.isWinGame);
            else mode.GetPlayer().ReduceHealth(1e12f, false);
            // Of these battles, the lost campaign stage first offers a revive, which has to be
            // declined before the result appears.
            if (name == "1-5" && !isWon) game.Play("click Revive/cancel");
            game.Play("wait Result/buttons");
            // The draw is left to chance here, so it is unknown which of the three will be paid.
            // Their sum grows by the amount in either case.
            var before = Gold + Soul + Stamina;
            game.Play("click btnGift; click watchAdsGroup; wait Video; gone Video; wait claimGift");
            // The button's text begins with the number, followed by a space and what it is a
            // number of.
            var won = long.Parse(Hud.controlUIBonus.lbClaimFree.Text.Split(' ')[0]);
            Assert.True(won > 0);
            game.Play("click claimAdsButton; gone claimAdsButton");
            Assert.Empty(game.Faults);
            game = game.Restart();
            Assert.Equal(before + won, Gold + Soul + Stamina);
        }
        finally
        {
            game.Dispose();
        }
    }

    /// <summary>
    /// ClaimData is called twice without a pause, so the second call must find the gift already
    /// given. The restart then shows that 20 souls were saved once, although the window was never
    /// closed.
    /// </summary>
    [Fact]
    public void The_gift_is_saved_the_moment_it_is_given_and_is_given_once()
    {
        using var battle = new Campaign();
        ObjectDataManager.Instance.listDataVideoRewardInGame[0].itemRangeAndRates = [new(new ItemRange { id = 1, valueRange = new(20, 20) }, 1)];
        battle.Game.Play("run 3");
        End(battle, new DataWinLosePVE(true, 3, 50, 50));
        var soul = Soul;
        battle.Mode.OnClickGift();
        Hud.controlUIBonus.ClaimData();
        Hud.controlUIBonus.ClaimData();
        battle.Restart();
        Assert.Equal(soul + 20, Soul);
    }

    [Fact]
    public void A_finger_that_is_still_striking_buys_neither_a_revive_nor_another_try()
    {
        using var battle = new Campaign(level: 35);
        var (soul, stamina) = (Soul, Stamina);
        battle.RunOutOfTime();
        // The place is where the button for paying appears. Three hasty clicks as the offer opens
        // must not buy; a click on the button later does.
        battle.Game.Play("repeat 3; click 406 -284; end");
        Assert.Equal(soul, Soul);
        battle.Game.Play("click btnGem; gone btnGem");
        // Time can be added once in a battle, so running out again leads straight to the result.
        // The same clicks now fall on the window that offers another try, which would cost
        // stamina.
        battle.RunOutOfTime();
        battle.Game.Play("repeat 4; click 406 -284; end; run 1; expect lbTitle \"A glorious defeat\"");
        Assert.Equal(stamina, Stamina);
    }

    [Fact]
    public void A_new_level_lets_the_result_unfold_and_a_double_click_on_it_buys_nothing()
    {
        using var battle = new Campaign(level: 35);
        battle.Hero.Level.SetLevel(37);
        battle.RunOutOfTime();
        battle.Game.Play("click Revive/cancel");
        // Until returns the seconds it has waited. About one second lies between the result and
        // the pop-up, so that the result can be seen first.
        Assert.InRange(battle.World.Until(static () => PopupManager.Instance.currentPopup == PopupType.BonusLevelUp), .9, 1.2);
        var stamina = Stamina;
        // Four quick clicks close the pop-up and strike the place behind it. The result is looked
        // for twice with a second between, since a scene change would take a moment to show.
        battle.Game.Play("run 1; repeat 4; click 240 -264; end; wait Result/back; run 1; wait Result/back");
        Assert.Equal(stamina, Stamina);
    }

    [Theory, InlineData(false, "Nothing yet. There is more down the road."), InlineData(true, "Your bag is full. All finds stayed where they fell.")]
    public void Who_comes_back_with_nothing_reads_whether_his_bag_was_full(bool isFull, string told)
    {
        // The bag is filled before the battle starts. If it is not to be full, the loop ends at
        // its first condition and adds nothing.
        using var battle = new Campaign(level: 35, before: () =>
        {
            while (isFull && !GameManager.Instance.dataPlayerCreated.Inventory.IsFullSlot(TypeResources.Recipes))
                ResourcesUtil.Instance.AddResource(TypeResources.Recipes, 0, 1, false);
        });
        battle.RunOutOfTime();
        battle.Game.Play($"click Revive/cancel; expect nothingFound \"{told}\"");
    }

    /// <summary>It opens with a motion of about a second. Escape must not go on to the result behind it.</summary>
    [Theory]
    [InlineData("run .4; click -600 330", true)]
    [InlineData("run .4; click 0 -60", true)]
    [InlineData("run .4; press K", true)]
    [InlineData("run .4; press Escape", true)]
    [InlineData("press J; run .2; press J; run .2; press J; run .2; press J", false)]
    [InlineData("press J; run .6; press J", true)]
    [InlineData("repeat 10; press J; run .15; end", false), InlineData("repeat 16; press J; run .15; end", true)]
    public void Any_touch_closes_the_news_of_a_level_once_it_can_be_seen(string touches, bool closes)
    {
        using var battle = new Campaign(level: 35);
        var soul = Soul;
        battle.Hero.Level.SetLevel(37);
        battle.RunOutOfTime();
        // J is held down while the pop-up opens and is let go afterwards. A key that was down
        // before must not count as a new touch.
        battle.Game.Play("down J; click Revive/cancel");
        battle.World.Until(static () => PopupManager.Instance.currentPopup == PopupType.BonusLevelUp);
        // A single touch after .4 seconds closes it. Touches .2 seconds apart do not, even when
        // the last comes after .6, whereas the same moment is fine after a pause. Unbroken
        // hammering is held off for a while: ten presses in 1.5 seconds leave it open, sixteen in
        // 2.4 do not.
        battle.Game.Play($"up J; {touches}; run .1");
        // Three new levels bring 3 souls each. They are paid even while the pop-up is still open.
        Assert.Equal((closes, soul + 9), (PopupManager.Instance.IsAllPopupClose, Soul));
        battle.Game.Play("run 1");
        // The scene is checked a second later, when a touch that had gone through to the result
        // would have led out of the battle.
        Assert.Equal(nameof(NameScene.gameplayPVEMode), battle.World.Scene.Name);
    }

    /// <summary>The game's time stands still then. A click that was meant for the pop-up comes too late, and would pay for another try.</summary>
    [Theory, InlineData(4, true), InlineData(16, false)]
    public void A_level_passes_by_itself_unless_it_brings_a_skill(int level, bool passes)
    {
        using var battle = new Campaign(level: level - 1);
        // The learnt skills are fixed, so that it depends on the level alone whether a new one can
        // be learnt: level 4 brings none, level 16 does.
        GameManager.Instance.currentDataPlayer.skillData = [new(0, 1, 1, true, true), new(1, 1, 3, true, true), new(3, 1, 0, true, false)];
        battle.Hero.Level.SetLevel(level);
        battle.RunOutOfTime();
        battle.Game.Play("click Revive/cancel");
        battle.World.Until(static () => PopupManager.Instance.currentPopup == PopupType.BonusLevelUp);
        battle.World.Run(2.5);
        Assert.Equal(passes, PopupManager.Instance.IsAllPopupClose);
        var stamina = Stamina;
        // The click falls on the pop-up if it still stands, and otherwise on the result. In
        // neither case may it pay for another try.
        battle.Game.Play("click 240 -264; wait Result/back; run 1; wait Result/back");
        Assert.Equal(stamina, Stamina);
    }

    /// <summary>A skill may open that has others on the way to it.</summary>
    [Theory]
    [InlineData(4, 1, "Level 17: learn Ember Breath", 0, 1, 3), InlineData(10, 1, "New skill to learn: Quick Hands", 0, 1, 3)]
    [InlineData(16, 1, "New skill: Ember Breath, after Quick Study", 0, 1, 3), InlineData(17, 1, "New skill to learn: Quick Hands", 0, 1, 3)]
    [InlineData(4, 40, "Another hero has had the gifts of this level.", 0, 1, 3)]
    [InlineData(37, 1, "Raise Millwheel to Lv.4: a third less waiting", 0, 1, 3, 5, 8, 11, 12, 13, 15, 19)]
    [InlineData(39, 1, "Level 43: Ember Breath ready a third sooner", 0, 1, 3, 5, 8, 11, 12, 13, 15, 19)]
    public void The_news_of_a_level_name_the_next_skill_and_why_there_are_no_gifts(int level, int paidUpTo, string news, params int[] learnt)
    {
        using var battle = new Campaign(level: level - 1);
        RiseTo(battle, level, level, paidUpTo, news, learnt);
    }

    /// <summary>Millwheel's comes at level 38, and he rises from 35 to 40.</summary>
    [Fact]
    public void The_news_are_also_those_of_a_level_that_was_passed_in_the_same_battle()
    {
        using var battle = new Campaign(level: 34);
        // The hero has been told of the levels up to 35 and now rises past 38, so the sentence
        // belongs to a level in between and not to the last one.
        RiseTo(battle, 39, 35, 1, "Raise Millwheel to Lv.4: a third less waiting", 0, 1, 3, 5, 8, 11, 12, 13, 15, 19);
    }

    /// <summary>
    /// Sets up the two records of levels, one of the account (what was paid) and one of the hero
    /// (what he has been told), then lets him rise and lose. When the account is ahead of the new
    /// level, as with 40 against 4, the news say that another hero has had the gifts. At least one
    /// learnt skill must be given, or the range learnt[1..] fails.
    /// </summary>
    static void RiseTo(Campaign battle, int level, int toldUpTo, int paidUpTo, string news, params int[] learnt)
    {
        (GameManager.Instance.dataPlayerCreated.bonusLevelUp, GameManager.Instance.currentDataPlayer.bonusLevelUp) = (paidUpTo, toldUpTo);
        // Links the skills into one chain, in which each knows the one after it: 0, 1, 3 become 0
        // to 1, 1 to 3, and 3 to nothing, written as 0 with false.
        GameManager.Instance.currentDataPlayer.skillData =
            [.. learnt.Zip([.. learnt[1..], 0], static (node, next) => new SkillDataPlayer(node, 1, next, true, next > 0))];
        battle.Hero.Level.SetLevel(level);
        battle.RunOutOfTime();
        battle.Game.Play($"click Revive/cancel; expect levelNews \"{news}\"");
    }

    /// <summary>A Wolf Tooth, which anybody can wear, was a gift.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(35, true)]
    public void A_loss_points_to_accessories_only_once_they_are_open(int level, bool isOpen)
    {
        // The gift is in the bag at both levels. At level 1 the button must stay hidden and no
        // spare be proposed all the same.
        using var battle = new Campaign(level: level, before: static () => ResourcesUtil.Instance.AddResource(new Item("Accessory:2:1"), true));
        battle.RunOutOfTime();
        battle.Game.Play("click Revive/cancel; wait buttonUpdateChar");
        Assert.Equal((isOpen, isOpen), (Dots.buttonAccessories.Object.ActiveInTree, SpareAccessories.ToPutOn is not null));
    }

    /// <summary>Skills come first. Gear ends at its hero's level. Soul alone, of which there is plenty, is nobody's advice.</summary>
    [Theory]
    [InlineData(8, 100_000, true, "Raise skills", "Skill")]
    [InlineData(9, 100_000, false, "Raise skills", "Skill")]
    [InlineData(9, 0, true, "To the bag", "Accessories")]
    [InlineData(8, 0, false, null, null)]
    public void After_a_loss_the_large_button_leads_to_what_helps_and_then_back(int ring, int gold, bool hasSpares, string? advice, string? window)
    {
        using var battle = Defeated(ring, gold, hasSpares);
        // Three marks are independent of each other, while the large button names just the first
        // that applies. Gear needs both gold and a ring below the hero's level 9.
        Assert.Equal((ring < 9 && gold > 0, gold > 0, hasSpares), (Dots.gearDot.Active, Dots.skillDot.Active, Dots.accessoryDot.Active));
        if (advice is null)
        {
            // With nothing to improve, the large button itself means another try. The smaller
            // button for that would be a second one and is gone.
            battle.Game.Play("expect lbGoOn \"Again\"; gone again; click goOn; wait loadingScene; wait gameplayPVEMode");
            return;
        }
        // The request for the stage must wait its turn: it is absent while the advised window is
        // open, and Escape brings it up.
        battle.Game.Play($"expect lbGoOn \"{advice}\"; click goOn; wait mainMenu; wait {window}/close; run 1; gone MapRequest/play");
        if (window == "Skill") Assert.True(Visit.UI.controlSkillUpdate!.btnGoldButton.Usable);
        battle.Game.Play("press Escape");
        battle.Game.Play("wait MapRequest/play; expect MapRequest/title \"Amberwood 1-1\"");
    }

    /// <summary>Gear alone would take all the gold: it always has a level that can be paid. But no other window waits behind the skills.</summary>
    [Fact]
    public void After_a_loss_skills_come_before_gear_and_then_the_same_stage()
    {
        using var battle = Defeated(2, 100_000, false);
        battle.Game.Play("click goOn; wait mainMenu; wait Skill/close; run 1");
        // Leaves just the gold that one level of gear costs. Gear could therefore still be raised,
        // and yet closing the skills must lead to the stage and not to another window.
        ResourcesUtil.Instance.SubResource(Item.Gold((int)ResourcesUtil.Instance.GetResourceGold() - Growth.Gear(1).PriceGold), true);
        battle.Game.Play("press Escape; wait MapRequest/play; expect MapRequest/title \"Amberwood 1-1\"");
    }

    /// <summary>Only Quick Study has a level left, and teaches more for 770 gold and upwards. It wins nothing.</summary>
    [Fact]
    public void After_a_loss_nobody_is_sent_to_learn_faster()
    {
        // The index of the one skill that is left at level 1 below. The others are at 10, and
        // spare accessories are cleared away, so that gear is the sole advice that remains.
        const int quickStudy = 12;
        using var battle = new Campaign(level: 35, before: static () =>
        {
            var hero = GameManager.Instance.currentDataPlayer;
            (hero.itemWeapon.level, hero.itemArmor.level, hero.itemVong.level, hero.itemRing.level) = (20, 20, 20, 20);
            ResourcesUtil.Instance.GetResourceAccessory().Clear();
            foreach (var skill in hero.skillData) skill.level = skill.indexSkill == quickStudy ? 1 : 10;
        });
        battle.RunOutOfTime();
        battle.Game.Play("click Revive/cancel; expect lbGoOn \"Raise gear\"");
    }

    static ControlUIDialogWinLose Dots => Part<ControlUIDialogWinLose>();

    /// <summary>A hero of level 9, three of whose pieces are as high as they may be.</summary>
    static Campaign Defeated(int ring, int gold, bool hasSpares)
    {
        // The stored levels are one lower than those shown: 8 stands for level 9, the hero's own,
        // and ring - 1 turns the shown level into the stored one. Gold is brought down to the
        // given sum by taking away the rest. All this happens before the battle starts, and the
        // caller has to dispose of the battle that is returned.
        var battle = new Campaign(level: 9, before: () =>
        {
            var (hero, owned) = (GameManager.Instance.currentDataPlayer, ResourcesUtil.Instance);
            (hero.itemWeapon.level, hero.itemArmor.level, hero.itemVong.level, hero.itemRing.level) = (8, 8, 8, ring - 1);
            owned.SubResource(Item.Gold((int)owned.GetResourceGold() - gold), true);
            if (!hasSpares) owned.GetResourceAccessory().Clear();
        });
        battle.RunOutOfTime();
        battle.Game.Play("click Revive/cancel; wait buttonUpdateChar; wait Result/buttons; run 1");
        return battle;
    }

    /// <summary>
    /// The hero rises from 35 to 38, by three levels. An account that has reached 35 or less is
    /// paid for all three, one at 37 for the last alone, and one at 50 for none. An account at 0 is
    /// not paid for the levels before 35.
    /// </summary>
    [Theory]
    [InlineData(0, 3)]
    [InlineData(35, 3)]
    [InlineData(37, 1)]
    [InlineData(50, 0)]
    public void New_levels_are_shown_to_every_hero_and_paid_once_an_account(int accountsBest, int paid)
    {
        using var battle = new Campaign(level: 35);
        GameManager.Instance.dataPlayerCreated.bonusLevelUp = accountsBest;
        // A level pays 3 souls and 5 stamina, so three of them bring 9 and 15.
        var expected = (Soul + 3 * paid, Stamina + 5 * paid);
        battle.Hero.Level.SetLevel(37);
        battle.RunOutOfTime();
        battle.Game.Play("click Revive/cancel; expect levelBefore \"35\"; expect levelAfter \"38\"");
        // Up to the number that the menu shows, by what three levels add to the hero's own health.
        var (rows, health) = (ObjectDataManager.Instance.GetHero(0).ListDataLevel, GameManager.Instance.GetHeroStat()[Stat.StatType.Health]);
        battle.Game.Play($"expect LevelUp/hp/after \"{health}\"");
        // SetLevel counts from zero, and so do the rows: 37 is level 38, and 34 is level 35.
        // Bonuses may add to the difference, hence "at least".
        Assert.True(health - int.Parse(Hud.Object.World.Kept.FindActive("LevelUp/hp/before")!.Get<Label>()!.Text) >= (int)(rows[37].HpMax - rows[34].HpMax));
        // The pop-up opens even when nothing is paid, but then without its reward.
        Assert.Equal(paid > 0, PopupManager.Instance.controlUIBonusLevelUp!.reward!.Active);
        battle.Game.Play("click LevelUp/close; click Result/menu; wait mainMenu; run 3");
        // Asks once more in the menu. The levels have been shown, so no pop-up may open and
        // nothing may be paid a second time.
        GameManager.Instance.CheckLevelUp(null);
        battle.Game.Play("run 2; gone LevelUp/close");
        battle.Restart();
        Assert.Equal(expected, (Soul, Stamina));
        // The next hero comes by these levels, too.
        Assert.Equal(Math.Max(accountsBest, 38), GameManager.Instance.dataPlayerCreated.bonusLevelUp);
    }

    /// <summary>
    /// Gear ends at 149 and a skill at 10. The first row leaves one level of the amulet, the second
    /// three levels of one skill. In the third all learnt skills are at their end, but there are
    /// nine and not ten, so one can still be learnt.
    /// </summary>
    [Theory]
    [InlineData(148, 10, 10, true, false)]
    [InlineData(149, 10, 7, false, true)]
    [InlineData(149, 9, 10, false, true)]
    public void Advice_points_only_to_what_can_be_improved(int amulet, int skills, int firstSkillLevel, bool gear, bool skill)
    {
        using var battle = new Campaign();
        var hero = GameManager.Instance.currentDataPlayer;
        (hero.itemWeapon.level, hero.itemArmor.level, hero.itemRing.level, hero.itemVong.level) = (149, 149, 149, amulet);
        // A flat list with two numbers for each i: i * 100, then the level. With a first level of
        // 7 it begins 0, 7, 100, 10.
        DataSceneManager.Instance.dataPlayer!.sl = [.. Enumerable.Range(0, skills).SelectMany(i => new[] { i * 100, i == 0 ? firstSkillLevel : 10 })];
        var advice = Templates.Current.Make("UI/GamePlay/Dialogs/Stronger", Hud.Object)!.Get<ControlUIStronger>()!;
        // The advice is worked out in this call, so the levels have to be in place before it.
        advice.InitStronger();
        Assert.Equal((gear, skill), (advice.upgrade.Active, advice.skill.Active));
    }

    /// <summary>
    /// Both callbacks write into one string, so it shows which was called and how often: continuing
    /// must give "on" alone, without "closed" after it. An attack of 100 would be shown as 120.
    /// </summary>
    [Fact]
    public void The_power_up_shows_a_fifth_more_and_tells_its_opener_the_answer()
    {
        using var game = new SampleGame();
        var answers = "";
        PopupManager.Instance.OpenPoweUpVideo(() => answers += "on", () => answers += "closed", null, null);
        var attack = GameManager.Instance.GetHeroStat()[Stat.StatType.PhysicalDamage];
        game.Play($"expect PowerUpVideo/atk/after \"{attack + attack / 5}\"; click PowerUpVideo/continue");
        Assert.Equal(("on", true), (answers, PopupManager.Instance.IsAllPopupClose));
    }
}
