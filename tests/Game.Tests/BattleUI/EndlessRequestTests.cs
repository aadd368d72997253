namespace Tavro.Tests;

/// <summary>Both cost 20 stamina. The trick mode is free twice a day, then 20 souls times the number of the run; a turn of survival is 40 souls.</summary>
public sealed class EndlessRequestTests : Lobby
{
    const string ToSurvival = "click survival; click playSurvival", ToTrick = "click survival; click trickMode; click playTrick";

    static void PressAgain(ControlRequestEndless request)
    {
        request.PlayGame();
        request.StartGame();
        UI.controllerPanel.BackGlobalWindow();
    }

    [Fact]
    public void Survival_takes_stamina_a_turn_and_the_chosen_power_ups_once()
    {
        (ManagerSurvivalMode.isUsedSkip, ModeManager.Instance.CurrentModePlay) = (true, TypeMode.SurvivalMode);
        game.Play("give PowerUp:0 1; give PowerUp:1 1; give PowerUp:2 1");
        ModeManager.Instance.CurrentModePlay = TypeMode.PVEMode; // Which has power-ups of its own.
        game.Play($"{ToSurvival}; expect numberTurnRemaining \"3/3\"; wait notiSkip");
        game.Play("wait spent/attack; gone spent/speed; click speed/choose; wait spent/speed");
        game.Play("take Stamina 81; click buttonPlay");
        Lacks(TypeTabShop.Stamina);
        game.Play("owns Stamina 19; give Stamina 31");
        var request = UI.controlRequestServival!;
        request.PlayGame();
        PressAgain(request);
        Assert.True(request.IsOpened);
        Assert.Equal([0, 2], DataSceneManager.Instance.dataPowerUp);
        game.Play("wait gameplayServivalMode");
        Assert.False(ManagerSurvivalMode.isUsedSkip);

        Restart();
        game.Play($"owns Stamina 30; owns Soul 950; {ToSurvival}; expect numberTurnRemaining \"2/3\"");
        Assert.Equal([0, 1, 0, 0], ResourcesUtil.Instance.GetResourcePowerUp().Select(static powerUp => powerUp.total));
        Assert.False(UI.controlUIBottom.notiSurvival!.Active);
    }

    /// <summary>He has come to the thirty-fifth, in the third map.</summary>
    [Theory]
    [InlineData(ToSurvival, "Survival"), InlineData(ToTrick, "TrickGame")]
    public void Power_ups_cost_what_they_cost_at_the_stage_that_the_player_has_come_to(string way, string window)
    {
        var prices = ObjectDataManager.Instance.listDataPowerUp[34];
        (prices.priceDamage, prices.priceHP) = (17, 15);
        game.Play($"{way}; expect {window}/attack/txtPrice \"17\"; expect {window}/health/txtPrice \"15\"");
    }

    [Fact]
    public void Without_a_turn_nothing_starts_until_one_is_bought_and_only_members_buy_more()
    {
        (Hero.turnSurvivalWasPlay, Hero.skipTime) = (3, 100);
        game.Play($"{ToSurvival}; expect numberTurnRemaining \"0/3\"");
        var request = UI.controlRequestServival!;
        Assert.Equal((false, false), (request.buttonPlay.Usable, request.btnSkipBattle!.Usable));
        game.Play("click buyTurn; click \"Buy\"; expect numberTurnRemaining \"1/3\"; owns Soul 910; run .5; click buyTurn");
        Assert.Equal((true, true), (request.buttonPlay.Usable, request.btnSkipBattle.Usable));
        Assert.Contains(UtilityGame.GetMemberStringAndColor(TypePremiumUser.Gold), Visit.Notice);
        Restart();
        Assert.Equal(1, Hero.turnSurvivalBuy);
    }

    [Fact]
    public void After_the_last_turn_the_result_says_so_and_the_next_page_points_at_the_way_to_one_more()
    {
        Hero.turnSurvivalWasPlay = 2;
        game.Play($"{ToSurvival}; gone onlyWay; click buttonPlay; wait gameplayServivalMode");
        var hero = ManagerModeBase.Instance.GetPlayer();
        game.World.Until(() => hero.CanHurt);
        hero.ReduceHealth(1e12f, false);
        game.Play("wait Result/buttons; expect Result/replay/turns \"0/3\"; click Result/replay; wait buyTurn/onlyWay; run .5");
        game.Play("click buyTurn; click \"Buy\"; expect numberTurnRemaining \"1/3\"; run .5; gone onlyWay");
    }

    [Theory]
    [InlineData(0, 0, "Free", 0, 1), InlineData(1, 0, "0", 0, 2), InlineData(5, 0, "60", 60, 6), InlineData(6, 0, "70", 70, 7), InlineData(6, 1, "Free", 0, 1)]
    public void The_door_asks_more_with_each_run_of_a_day(int played, int daysAgo, string label, int price, int runs)
    {
        (Hero.countPlayTrickMode, Hero.timePlayTrickMode) = (played, new TimeInGame(UtilityGame.TimeDeviceNow.AddDays(-daysAgo)));
        DataSceneManager.Instance.isSkipTrickMode = true;
        game.Play($"{ToTrick}; expect lbFareValue \"{label}\"; run .5");
        UI.controlRequestTrickMode!.PlayGame();
        if (price > 0) game.Play("run .5; owns Soul 950; click \"Yes\"");
        else PressAgain(UI.controlRequestTrickMode);
        game.Play("wait gameplayTrickGameMode");
        Assert.False(DataSceneManager.Instance.isSkipTrickMode);
        Restart();
        game.Play($"owns Soul {950 - price}; owns Stamina 92");
        Assert.Equal((runs, true), (Hero.countPlayTrickMode, Hero.isPlayedTrickMode));
    }

    [Fact]
    public void Missing_souls_and_a_full_bag_cost_nothing_until_the_player_goes_on()
    {
        GameManager.Instance.UpdatePlayTrickMode(5);
        FillMaterials();
        game.Play($"take Soul 891; {ToTrick}; click buttonPlay");
        Lacks(TypeTabShop.Soul);
        game.Play("give Soul 1; click buttonPlay; click \"Yes\"; run 1; owns Soul 60; owns Stamina 100; press Escape; run .5");
        game.Play("click buttonPlay; click \"Yes\"; click PopupFullSlot/btnPlay");
        game.Play("wait gameplayTrickGameMode; owns Soul 0; owns Stamina 92");
    }

    [Theory]
    [InlineData(1, 1), InlineData(600, 1), InlineData(601, 2)]
    public void Survival_is_continued_for_a_ticket_each_ten_minutes(int seconds, int tickets)
    {
        (Hero.skipTime, Hero.skipGold, Hero.skipSoul, Hero.skipExp) = (seconds, 700, 9, -5);
        game.Play($"{ToSurvival}; click btnSkipBattle; wait \":skip:-{tickets}\"; wait \":stamina:-20\"; run .5");
        var dialog = UI.controlUISkipSurvival!;
        dialog.OnClickSkip();
        dialog.OnClickSkip();
        dialog.SkipExecute();
        game.Play("wait gameplayServivalMode");
        Assert.Equal((true, seconds, 700, 0, 0), (ManagerSurvivalMode.isUsedSkip, ManagerSurvivalMode.skipTime, ManagerSurvivalMode.skipGold,
            ManagerSurvivalMode.skipSoul, ManagerSurvivalMode.skipExp));
        Restart();
        game.Play($"owns Skip {5 - tickets}; owns Stamina 80");
        Assert.Equal((1, 1), (Done(QuestType.UseSkip), Hero.turnSurvivalWasPlay));
    }

    /// <summary>Experience to the hero, gold to the run; the lamp that plays by itself had 30 minutes left, and the best run took 25.</summary>
    [Theory]
    [InlineData(ToSurvival, "SkipSurvival"), InlineData(ToTrick, "SkipTrickMode")]
    public void A_continued_run_has_all_that_the_best_brought_and_pays_only_for_its_own_seconds(string way, string dialog)
    {
        (Hero.skipTime, Hero.skipGold, Hero.skipExp) = (1500, 8400, 210);
        (Hero.skipRoundTrickMode, Hero.skipTimeTrickMode, Hero.skipGoldTrickMode, Hero.skipExpTrickMode) = (7, 1500, 8400, 210);
        ResourcesUtil.Instance.TotalTimeAuto = 1800;
        var (gold, experience) = (Campaign.Gold, Campaign.Experience);
        game.Play($"give Skip 5; {way}; click btnSkipBattle; click {dialog}/skip; run 1");
        game.World.Until(static () => ManagerModeBase.Instance?.GetPlayer().isControl == true);
        var mode = ManagerModeBase.Instance;
        var seconds = mode.TotalTimePlay - 1500;
        game.Play($"run 3; expect timeAutoRemaining \"29m{57 - seconds}s\"");
        mode.GetPlayer().ReduceHealth(1e12f, false);
        game.Play("wait Result/buttons");
        Assert.Equal(1800 - (mode.TotalTimePlay - 1500), ResourcesUtil.Instance.TotalTimeAuto);

        game.Play("click Result/menu; wait mainMenu");
        Restart();
        Assert.Equal((8400, 210), mode is ManagerSurvivalMode ? (Hero.skipGold, Hero.skipExp) : (Hero.skipGoldTrickMode, Hero.skipExpTrickMode));
        Assert.Equal((gold + 8400 + mode.bonusGold, experience + 210), (Campaign.Gold, Campaign.Experience));
    }

    [Fact]
    public void A_skip_needs_a_run_to_go_on_from_and_leave_to_fill_the_bag()
    {
        game.Play($"{ToTrick}; wait notiSkip");
        Assert.False(UI.controlRequestTrickMode!.btnSkipBattle!.Usable);
        Hero.skipRoundTrickMode = 1;
        FillMaterials();
        game.Play("run .5; press Escape; click playTrick; gone notiSkip; click btnSkipBattle; click SkipTrickMode/skip; run 1; owns Skip 5; owns Stamina 100");
        game.Play("click PopupFullSlot/btnPlay; wait gameplayTrickGameMode; owns Skip 4; owns Stamina 92");
    }

    [Theory]
    [InlineData(9, 1), InlineData(10, 2)]
    public void The_trick_skip_takes_no_ticket_from_a_player_who_cannot_pay_the_door(int round, int tickets)
    {
        GameManager.Instance.UpdatePlayTrickMode(5);
        Hero.skipRoundTrickMode = round;
        game.Play($"take Skip {6 - tickets}; take Soul 891; take Stamina 76; {ToTrick}");
        UI.controlRequestTrickMode!.stamina = 25;
        game.Play("click btnSkipBattle; expect txtSubSoul \":soul:-60\"");
        foreach (var lacking in (TypeTabShop[])[TypeTabShop.Skip, TypeTabShop.Soul, TypeTabShop.Stamina])
        {
            game.Play("click SkipTrickMode/skip");
            Lacks(lacking);
            game.Play($"give {lacking} 1; owns Skip {tickets}");
        }
        game.Play("click SkipTrickMode/skip; wait gameplayTrickGameMode; owns Skip 0; owns Soul 0; owns Stamina 0");
        Assert.True(DataSceneManager.Instance.isSkipTrickMode);
    }
}
