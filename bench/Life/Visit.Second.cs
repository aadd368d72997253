namespace Tavro.Bench;

/// <summary>A second hero, who spends the common tickets and then goes where the large buttons lead him.</summary>
sealed partial class Visit
{
    const int SoulForAnyHero = 1000;

    /// <summary>Buys and names the hero, and brings him as far as tickets and purse do.</summary>
    /// <returns>How many tickets there were.</returns>
    public long Join(string hero, int luck)
    {
        Play("gather on; wait tap; click tap; wait SelectCharacter; run .5; click new-hero; run .5");
        RandNumber.Seed(luck);
        var soul = Soul;
        Play($"give Soul {SoulForAnyHero}; click \"{hero}\"; run .5");
        Play(Sees("purchase/gem") ? "click purchase/gem; run .5; click \"Yes\"; run .5; click \"OK\"; run .5" : "click naming/name; type Ash; run .3");
        Play($"take Soul {Soul - Math.Min(soul, Soul)}; click create/next; wait mainMenu; run 1.5");
        TakeGifts();
        var tickets = Owned(TypeResourcesValue.Skip);
        SpendTickets();
        UseBag();
        if (Array.Exists(MainMenuController.Instance!.ListSkillPlayer, IsPayable)) Learn();
        if (MainMenuController.Instance!.CanUpdateEquipment()) Equip();
        Clear();
        return tickets;
    }

    /// <summary>At the last stage on Normal that has its three stars: none that he could win yet brings as much.</summary>
    void SpendTickets()
    {
        Maps.SetMapProcess();
        var place = Maps.mapProcessing * UtilityGame.MAX_STAGE_IN_MAP + Maps.stageProcessing;
        int map, stage;
        do (map, stage) = Math.DivRem(--place, UtilityGame.MAX_STAGE_IN_MAP);
        while (Maps.GetMapStar(map, stage, TypeLevelMap.Normal) < ManagerPVEMode.MostStars);
        while (Owned(TypeResourcesValue.Skip) > 0)
        {
            if (Stamina < StaminaOfStage) Play("give Stamina 100");
            if (Window != TypeWindowInMainMenu.SkipBattlePVE)
                Go(["startPve", .. Enumerable.Repeat("btnNextMap", map - Maps.Road.Map), $"stage{stage + 1}", "btnSkipBattle"]);
            Click("skipOne");
            BackTo(TypeWindowInMainMenu.SkipBattlePVE);
        }
        Clear();
    }

    public void FightAsLed()
    {
        if (Stamina < StaminaOfStage) Play("give Stamina 100");
        for (var turn = 0; Window != TypeWindowInMainMenu.MapRequest || !Popups.IsAllPopupClose || IsLessonWaiting; turn++)
        {
            if (turn > MostInterruptions) throw new InvalidOperationException("Play leads to no stage.");
            if (IsLessonWaiting) Play("follow");
            else if (!Popups.IsAllPopupClose) Play("press Escape; run .4");
            else if (Window is TypeWindowInMainMenu.None or TypeWindowInMainMenu.MapSelect) Click(Window == TypeWindowInMainMenu.None ? "startPve" : "goOn");
            else if (!GrowsAsLed()) Play("press Escape; run .5");
            Play("run .3");
        }
        var stage = Menu.controlRequestMap!;
        var place = new Place(stage.typeMap, stage.indexMap, stage.stageId);
        Click("MapRequest/play");
        Arrive("gameplayPVEMode");
        Fight(stage: $"{place}");
    }
}
