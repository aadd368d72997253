namespace Tavro.BattleUI;

/// <summary>
/// The line above the button that costs stamina: for whom the stage is meant. In its place stands what would help more than the battle, with the way there,
/// since whoever always goes straight on to the next stage sees little else of the menu.
/// </summary>
public sealed partial class ControlRequestMap
{
    public Label heroLevel = null!;

    /// <summary>The level alone, where advice has taken the line's place.</summary>
    public Label meantFor = null!;

    public SceneObject growthRow = null!;
    public Label growthAdvice = null!;

    /// <summary>By then one stage begins to feel like the next.</summary>
    const int StagesBeforeChange = 6;

    Action? follow;

    /// <summary>The window has opened by itself after a battle. Whoever opens it from the menu has seen what waits there, and looks for the level.</summary>
    [Live] bool isOnTheWay;

    /// <summary>
    /// Time to learn how to skip: the stage is mastered, and he has not come to fight. Whoever knows of the harder difficulties may be on his way to the next,
    /// also if that is still far above him.
    /// </summary>
    public bool IsForReward => !isOnTheWay && Maps.IsMastered(typeMap, indexMap, stageId)
        && (!ControlUIPVEWinLose.HasToldOfHard || Maps.IsNoTest(typeMap, indexMap, stageId));

    /// <summary>The hero has left the stage at which his road goes on, to grow.</summary>
    [Live] bool isOnRoad;

    /// <summary>Where he has just been for that.</summary>
    [Live] TypeWindowInMainMenu grownIn;

    public void GoStraightOn()
    {
        isOnTheWay = true;
        ShowHeroLevel();
    }

    /// <summary>Skills and gear may have opened a new hero's road much further on.</summary>
    void FollowRoad()
    {
        if (!isOnRoad) return;
        isOnRoad = false;
        if (Maps.Road is var road && road != (typeMap, indexMap, stageId)) RequestSelectMap(road.Difficulty, road.Map, road.Stage);
    }

    public override void ClosePanelOnly()
    {
        isOnTheWay = false;
        base.ClosePanelOnly();
    }

    void ShowHeroLevel()
    {
        var isFarAbove = Maps.IsFarAbove(typeMap, indexMap, stageId);
        var advice = Finer() ?? (HeroGrowth.HasNewSkill ? Growth() : null) ?? (isOnTheWay ? ForBored() ?? Change() : null) ?? GrowthOrChallenge()
            ?? (isOnTheWay ? (HasFallen ? ForSoul() : null) ?? Chest() : null);
        (growthAdvice.Text, follow) = Story()
            ?? (isFarAbove ? Lesson() ?? (MapLevelManager.IsFollower ? Growth() : null) ?? Fairer() : advice) ?? ("", null);
        growthRow.Active = follow is not null;
        heroLevel.Object.Active = !growthRow.Active;
        var (sentence, colour) = isFarAbove ? ("stage_far_above_hero", "FF8A8A") : ("stage_for_level", "B9A9CF");
        var level = Maps.LevelFor(typeMap, indexMap, stageId);
        heroLevel.Text = XMathf.ToUITextFormat(
            UtilityGame.Format(Localize.GetLocalizedString(sentence), level, GameManager.Instance.HeroLv.UILevel), colour);
        meantFor.Text = growthRow.Active ? XMathf.ToUITextFormat(UtilityGame.LevelOf(level), colour) : "";
    }

    /// <summary>Whoever wins without a scratch needs no gear.</summary>
    (string Text, Action? Follow)? ForBored() => Maps.IsHardlyHurt ? Challenge() : null;

    /// <summary>In turns: there is nearly always gold for something, and who wins all the same heard of no challenge.</summary>
    (string Text, Action? Follow)? GrowthOrChallenge() =>
        isOnTheWay && Maps.StagesInARow % 2 == 1 && !HeroGrowth.HasMuchToSpend ? Challenge() ?? Growth() : Growth() ?? Challenge();

    public void FollowAdvice()
    {
        if (!isClickedStart) follow?.Invoke();
    }

    /// <summary>Others have mastered it, and a ticket brings this hero what it taught them.</summary>
    (string Text, Action? Follow)? Lesson() => Maps.IsMastered(typeMap, indexMap, stageId) && ResourcesUtil.Instance.GetResourceSkip() > 0
        ? (UtilityGame.Text("stage_skip_teaches", ObjectDataManager.Instance.GetHero(GameManager.Instance.selectedHeroId).NameLocalize), SkipButtonOnClick)
        : null;

    /// <summary>A new skill can be paid, gold lies idle, or others come here far better equipped.</summary>
    (string Text, Action? Follow)? Growth()
    {
        var window = Maps.GrowthBefore(typeMap, indexMap, stageId);
        if (window == TypeWindowInMainMenu.None) return null;
        if (window == grownIn) window = HeroGrowth.Besides(window);
        var (advice, means) = BattleTexts.AdviceOf(window);
        return ($"{advice}: {means}", Grow);

        void Grow()
        {
            (isOnRoad, grownIn) = (Maps.Road == (typeMap, indexMap, stageId), window);
            Manager?.OpenPopupAndCloseParent(window);
            Menu.PointOutGrowth(window);
        }
    }

    /// <summary>It costs nothing, but what comes finished, as from a boss, is soon overlooked beside all the recipes.</summary>
    (string Text, Action? Follow)? Finer()
    {
        if (SpareAccessories.FinerThanWorn is { } thing)
            return (UtilityGame.Text("stage_put_on", thing.NameLocalize), () => InBag(bag => bag.Wear(thing.id)));
        return SpareAccessories.FinerToMake is { } recipe
            ? (UtilityGame.Text("stage_make", recipe.Accessory()!.NameLocalize), () => InBag(bag => bag.Make(recipe.id)))
            : null;

        void InBag(Action<ControlUIAccessories> show)
        {
            Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Accessories);
            show(Menu.controlAccessory!);
        }
    }

    /// <summary>The next stage after a challenge is the next challenge, and who had only made a detour lost sight of his road.</summary>
    (string Text, Action? Follow)? Story() => isOnTheWay && typeMap > TypeLevelMap.Normal && DataSceneManager.Instance.typeLevelMap > TypeLevelMap.Normal
        && Maps.Road is { Difficulty: TypeLevelMap.Normal } road && Maps.GetMapStar(road.Map, road.Stage, road.Difficulty) == 0
            ? LeadTo(road, "stage_story")
            : null;

    /// <summary>He has won nothing since.</summary>
    static bool HasFallen => GameManager.Instance.currentDataPlayer.stageIdLose >= 0;

    /// <summary>All gold is spent, and who saves his soul for a hero seldom thinks of it.</summary>
    (string Text, Action? Follow)? ForSoul() => HeroGrowth.HasGear && !EquipmentStat.CanRaiseAny(forGoldOnly: true)
        ? (Localize.GetLocalizedString("stage_soul_for_gear"), () => Manager?.OpenPopupAndCloseParent(TypeWindowInMainMenu.Update))
        : null;

    /// <summary>For a hero who is far ahead of the stage. A boss who still waits is what all have come for.</summary>
    (string Text, Action? Follow)? Challenge()
    {
        if (stageId == UtilityGame.MAX_STAGE_ID && Maps.GetMapStar(indexMap, stageId, typeMap) == 0) return null;
        var harder = Maps.ChallengeBeyond(typeMap, indexMap, stageId);
        return LeadTo(harder, "stage_too_easy") is var (text, go) ? (text, Go) : null;

        void Go()
        {
            DataSceneManager.Instance.challenge = harder;
            go!();
        }
    }

    /// <summary>Whoever asks for more than Normal seldom finds by himself where it begins to be a fight, and not yet the next defeat.</summary>
    (string Text, Action? Follow)? Fairer() => typeMap == TypeLevelMap.Normal ? null : LeadTo(Maps.FairerOn(typeMap), "stage_fairer");

    (string Text, Action? Follow)? LeadTo((TypeLevelMap Difficulty, int Map, int Stage)? place, string sentence) => place is var (difficulty, map, stage)
        ? (UtilityGame.Text(sentence, MapLevelManager.NameOf((difficulty, map, stage))), () => RequestSelectMap(difficulty, map, stage))
        : null;

    static (string Text, Action? Follow)? Chest() => ModeManager.Instance.CanUnlockAccessory && FreeChest.IsFirstOfTodayReady
        ? (Localize.GetLocalizedString("stage_free_chest"), () => Menu.OpenTab(TypeWindowInMainMenu.Accessories, "chest", isCloseParent: true))
        : null;

    /// <summary>
    /// Another mode that is open and free today, now and then for whoever goes straight on. There is nearly always something to raise, too, but that waits
    /// for the next stage, unless he has just fallen or has gold for a lot. Before a boss it does not.
    /// </summary>
    (string Text, Action? Follow)? Change() => stageId < UtilityGame.MAX_STAGE_ID && Maps.StagesInARow > 0 && Maps.StagesInARow % StagesBeforeChange == 0
        && !HasFallen && !HeroGrowth.HasMuchToSpend && FreeMode is var (name, tab)
        ? (UtilityGame.Text("stage_change", Localize.GetLocalizedString(name)), () => Menu.OpenTab(TypeWindowInMainMenu.Mode, tab, isCloseParent: true))
        : null;

    /// <summary>The text key of its name, and its page; the one that opened last comes first.</summary>
    static (string Name, string Tab)? FreeMode => ModeManager.Instance switch
    {
        { CanUnlockTrickMode: true, CanPlayTrickMode: true } when ControlRequestTrickMode.PriceAfter(ControlRequestTrickMode.CountPlaysToday()) == 0 =>
            ("feature_name_5", "trick"),
        { CanUnlockRaidMode: true } when RaidTurns.AnyLeft => ("feature_name_8", "raid"),
        { CanUnlockSurvivalMode: true, CanPlaySurvivalMode: true } when ControlRequestServival.TurnsLeft > 0 => ("feature_name_4", "survival"),
        _ => null,
    };
}
