/*
 * Plays the battles of a visit, from the menu to the entry in the diary. FightElsewhere tries the
 * side modes in a fixed order and FightOn takes the campaign; both answer true once they have
 * fought, which keeps the loop in Live going. The path is alike for all: Go presses the buttons,
 * the scene is waited for, and Fight plays, notes the outcome and leads back. Fight may leave the
 * window of the next stage open, and FightOn then starts from there.
 */
namespace Tavro.Bench;

/// <summary>Each mode once a day, as soon as it is open, and the campaign for the rest of the time.</summary>
sealed partial class Visit
{
    const int DuelsInDay = 3, TicketsInDay = 2;

    /// <summary>Buttons that lead back from a battle, the foremost first.</summary>
    string[] WaysBack =>
    [
        "class/GreenButton", "leave", "btnRotate", "btnSpin",
        .. player.PressesNext && Modes.CurrentModePlay == TypeMode.PVEMode && Stamina >= StaminaOfStage ? ["goOn"] : (string[])[],
        "Result/menu", "buttonNext", "buttonBack", "controlWinLosePVP/next",
    ];

    /// <summary>
    /// The position is the raid's number for RaidTurns and listRaidMap, and the text is both its
    /// button path and its key in the diary, so the order has to match the game's.
    /// </summary>
    static readonly string[] raids = ["vault", "hall", "store"];

    static int Stamina => (int)ResourcesUtil.Instance.GetResourceStamina();

    static ModeManager Modes => ModeManager.Instance;

    static int StaminaOfStage
    {
        get
        {
            var maps = MapLevelManager.Instance;
            maps.SetMapProcess();
            return maps.GetDataStageRaw(maps.mapProcessing, maps.stageProcessing).stamina;
        }
    }

    /// <summary>The next stage has been asked for already, and nothing else wants the screen.</summary>
    bool IsOnTheWay => player.PressesNext && Window == TypeWindowInMainMenu.MapRequest && !IsLessonWaiting && Popups.IsAllPopupClose;

    /// <summary>The next stage of the campaign, once.</summary>
    /// <returns>False if there is too little stamina.</returns>
    bool FightOn()
    {
        // Reading StaminaOfStage also calls SetMapProcess, before the map and stage indices are
        // used further down.
        if (diary.IsOver || Stamina < StaminaOfStage) return false;
        var maps = MapLevelManager.Instance;
        if (maps.IsCompletedMap(TypeLevelMap.Normal, maps.NumberMap - 1)) return FightHarder();
        // With the request window still open one click is enough; if that click is covered, the
        // whole way from the bare menu is taken.
        if (!IsOnTheWay || !Click("MapRequest/play")) Go("startPve", "goOn", "MapRequest/play");
        Arrive("gameplayPVEMode");
        Fight(stage: $"{new Place(TypeLevelMap.Normal, maps.mapProcessing, maps.stageProcessing)}");
        return true;
    }

    /// <summary>A mode that has not had its turn today.</summary>
    bool FightElsewhere()
    {
        // Skipping is no battle, so nothing is returned here and a mode may still follow in the
        // same call.
        if (Owned(TypeResourcesValue.Skip) >= TicketsInDay && IsNext("skipping", TicketsInDay * StaminaOfStage)) SkipStages();
        for (var raid = 0; raid < raids.Length; raid++)
            if (Modes.CanPlayRaidMode && Modes.CanUnlockRaidMode && RaidTurns.Left(raid) > 0 && IsNext(raids[raid], UtilityGame.STAMINA_RAID))
                return Raid(raid);
        if (Modes.CanPlaySurvivalMode && Modes.CanUnlockSurvivalMode && IsNext("survival", ObjectDataManager.Instance.survivalPlayCondition.staminaCost))
            return Run("survival", "survivalMode", "playSurvival", "gameplayServivalMode");
        // Only while the price after today's plays is zero; the trick door is never paid for.
        if (Modes.CanPlayTrickMode && Modes.CanUnlockTrickMode && ControlRequestTrickMode.PriceAfter(ControlRequestTrickMode.CountPlaysToday()) == 0
            && IsNext("trick", ObjectDataManager.Instance.trickModePlayCondition.staminaCost))
            return Run("trick door", "trickMode", "playTrick", "gameplayTrickGameMode");
        if (Modes.CanPlayLadder && Modes.CanUnlockLadder && IsNext("ladder", 0)) return Duel("ladder", "Ladder/fightButton");
        // Duel fights all its rounds in one go, so the stamina for all of them has to be there
        // beforehand.
        if (Modes.CanPlayPVPMode && Modes.CanUnlockPVPMode && IsNext("arena", DuelsInDay * ControlUIPVPMainMenu.StaminaNeedPlayPVP))
            return Duel("arena", "vs/fight");
        return false;
    }

    /// <summary>
    /// The diary is asked last, only when the stamina suffices; a mode that is too dear now can
    /// still have its turn later in the day.
    /// </summary>
    bool IsNext(string mode, int stamina) => Stamina >= stamina && diary.IsFirstToday(mode);

    bool Raid(int raid)
    {
        var level = Manager.HeroLv.UILevel;
        // The count of stages open to this level doubles as the number of the highest one, which
        // takes the list to rise by level. With required levels 1, 5 and 10, a hero of level 7
        // gets 2 and presses stage2/btnPlay.
        var stage = MapLevelManager.Instance.listRaidMap[raid].listMapState.Count(stage => stage.levelRequier <= level);
        Go("survival", "raidMode", $"{raids[raid]}/choose", $"stage{stage}/btnPlay");
        Arrive("gameplayRaidMode");
        Fight($"raid: {raids[raid]}");
        return true;
    }

    /// <summary>
    /// True means that the turn was used, whether the battle was won or lost.
    /// </summary>
    bool Run(string kind, string tab, string play, string scene)
    {
        Go("survival", tab, play, "buttonPlay");
        Arrive(scene);
        Fight(kind);
        return true;
    }

    bool Duel(string kind, string fight)
    {
        for (var duel = 0; duel < DuelsInDay; duel++)
        {
            // Only the first duel comes from the menu; the later ones go on from the page to which
            // Fight has led back.
            if (duel == 0) Go("pvp", kind + "Mode", kind + "Page/play");
            // Last season's reward may come over the button.
            for (var turn = 0; !Sees(fight) || !Click(fight); turn++)
            {
                if (turn > MostInterruptions) throw new InvalidOperationException($"The {kind} does not let the player in.");
                if (Window == TypeWindowInMainMenu.InputNamePVP) Play("type Marlow; press Enter");
                else if (Array.Find(["LadderReward/goOn", "RewardPVP/continue", "leaderBoard/find"], Sees) is { } way) Click(way);
                Play("run .5");
            }
            Play("wait gameplayPVPMode; run 1");
            Fight(kind);
        }
        if (Window == TypeWindowInMainMenu.Ladder) SpendLadderPoints();
        return true;
    }

    /// <summary>
    /// One purchase at most, the dearest that the points cover: with 500 points and offers at 200,
    /// 450 and 600 it is the one at 450. If none is payable, MaxBy gives null and nothing is
    /// bought.
    /// </summary>
    void SpendLadderPoints()
    {
        if (!Click("shopLadder")) return;
        var points = Owned(TypeResourcesValue.LadderPoint);
        var payable = Menu.Object.GetAll<LadderShopItem>().Where(offer => offer.buttonBuy.Usable && offer.Price <= points);
        if (payable.MaxBy(static offer => offer.Price) is { } chosen && Click(chosen.buttonBuy)) diary.Meet("ladder shop");
    }

    /// <summary>The stage before the next one on Normal, for two of the tickets that a task of the day asks for.</summary>
    void SkipStages()
    {
        var maps = MapLevelManager.Instance;
        maps.SetMapProcess();
        if (maps.IsCompletedMap(TypeLevelMap.Normal, maps.NumberMap - 1)) return;
        // Indices count from zero and the buttons from one. With stageProcessing at 4, the stage
        // before has index 3 and its button is stage4, hence the unchanged number in the path
        // below. The first stage of a map has none before it on that map.
        if (maps.stageProcessing == 0 || maps.GetmapDataState(TypeLevelMap.Normal, maps.mapProcessing, maps.stageProcessing - 1) is not { star: 3 }) return;
        Go("startPve", $"stage{maps.stageProcessing}", "btnSkipBattle", "skipOne");
        // The last button of the path has used the first ticket. BackTo also stops at the bare
        // menu, so the window is checked before the second.
        BackTo(TypeWindowInMainMenu.SkipBattlePVE);
        if (Window == TypeWindowInMainMenu.SkipBattlePVE) Click("skipOne");
        diary.Meet("skipping");
    }

    /// <summary>With a full bag, too.</summary>
    void Arrive(string scene)
    {
        // Without a full bag the menu may be gone already, and Window cannot be read when controls
        // is null.
        if (SceneMainMenu.controls is not null && Window == TypeWindowInMainMenu.PopupFullSlot) Click("btnPlay");
        Play($"wait {scene}");
    }

    void Fight(string kind = Diary.Campaign, string stage = "")
    {
        var (begun, gold, levels) = (World.Clock.RealTime, Diary.Gold, Diary.Levels);
        // Held for the whole method: the outcome is read from this battle even when another has
        // taken its place as Instance, and FightsAgain compares against it.
        var mode = ManagerModeBase.Instance;
        Play("patience 3600; fight; patience 20");
        var health = mode.GetPlayer().stat.health;
        var healthLeft = health.Hp / health.GetFinal();
        // One obstacle a turn, lessons first, then popups, then the foremost button in sight. It
        // ends in the menu or in a new battle that began without it.
        for (var turn = 0; Scene != nameof(NameScene.mainMenu) && !FightsAgain(); turn++)
        {
            if (turn > MostInterruptions) throw new InvalidOperationException("The battle's end does not lead back to the menu.");
            if (IsLessonWaiting) Play("follow");
            else if (!Popups.IsAllPopupClose || mode.controlUI is { controlUIContinue.IsOpened: true } or { controlUIBonus.IsOpened: true })
                Play("press Escape; run .4");
            else if (Array.Find(WaysBack, Sees) is { } way) Click(way);
            else Play("run .5");
        }
        Play("run 1");
        // The menu pays what some modes owe.
        if (SceneMainMenu.controls is not null && Window == TypeWindowInMainMenu.ShowItems) Clear();
        // Noted after the menu has paid, so that the gold and levels gained there count for this
        // battle.
        diary.Note(kind, stage, mode.isWinGame, healthLeft, (float)(World.Clock.RealTime - begun) / 60, Diary.Gold - gold, Diary.Levels - levels);
        // A battle that followed directly is played by a further call, with its own starting
        // figures and its own entry.
        if (Scene != nameof(NameScene.mainMenu)) Fight(kind, stage);
        else if (player.PressesNext)
        {
            // Behind a window to grow in, and behind a lesson, the stage that was asked for comes by itself.
            while (GrowsAsLed()) { }
            BackTo(TypeWindowInMainMenu.MapRequest);
        }

        // A new manager alone is not enough; its player must be under control before the fight can
        // begin.
        bool FightsAgain() => ManagerModeBase.Instance is { } next && next != mode && next.GetPlayer() is { isControl: true };
    }
}
