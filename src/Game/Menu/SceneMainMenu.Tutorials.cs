namespace Tavro.Menu;

/// <summary>Calls each lesson when the player first has a use for it. Whether it then begins is its own business, and the scene may lack any of them.</summary>
public sealed partial class SceneMainMenu
{
    public TutorialController? tutorialFirstGameMainMenu, tutorialAchievement, tutorialDailyQuest, tutorialUpgradeItem, tutorialUpgradeSkill;
    public TutorialController? tutorialShop, tutorialPowerUp, tutorialSkipBattle, tutorialPlaySurvival, tutorialClickAds, tutorialCollection;
    public TutorialController? tutorialAccessory, tutorialAccessoryCraft, tutorialAccessoryInventory, tutorialAccessoryEquip, tutorialAccessoryCombine;

    /// <summary>
    /// Stages count from 0. Gear, skills and the bag come between the first battles, and with a page that can wait after the next one, four in a row had
    /// taken the player by the hand.
    /// </summary>
    const int LastStageOfBeginner = 4, LastWithoutHints = 6;

    /// <summary>A lesson has been given since the menu opened.</summary>
    bool hasTaught;

    /// <summary>Since then there was a lesson, or something that the road has opened: one such thing is enough between two battles.</summary>
    bool hasHadNews;

    /// <summary>A place to which the player is on the way waits for a lesson. Others, and offers, wait for a better moment.</summary>
    internal bool IsTeachingFirst { get; private set; }

    public void ActiveTutorialFirstGame() => Call(tutorialFirstGameMainMenu);
    public void ActiveTutorialAchievement() => Call(tutorialAchievement);
    public void ActiveTutorialDailyQuest() => Call(tutorialDailyQuest);
    public void ActiveTutorialUpgradeItem() => Call(tutorialUpgradeItem);
    public void ActiveTutorialUpgradeSkill() => Call(tutorialUpgradeSkill);
    public void ActiveTutorialShop() => Call(tutorialShop);
    public void ActiveTutorialSkipBattle() => Call(tutorialSkipBattle);
    public void ActiveTutorialPlaySurvival() => Call(tutorialPlaySurvival);
    public void ActiveTutorialClickAds() => Call(tutorialClickAds);
    public void ActiveTutorialCollection() => Call(tutorialCollection);

    static void Call(TutorialController? tutorial) => tutorial.IfAlive()?.Active();

    public bool CheckNotiUpdateEquipment() => MainMenuController.Instance?.CanUpdateEquipment() == true;

    public bool CheckNotiUpdateSkill() => MainMenuController.Instance?.CanUpdateSkill() == true;

    void RemoveCompletedTutorials()
    {
        TutorialController?[] givenOnce =
        [
            tutorialFirstGameMainMenu, tutorialUpgradeItem, tutorialDailyQuest, tutorialAchievement,
            tutorialShop, tutorialSkipBattle, tutorialUpgradeSkill, tutorialCollection,
        ];
        foreach (var tutorial in givenOnce)
            if (tutorial is { IsComplete: true })
            {
                // Some count as complete for what the player has done, which may not stay so.
                tutorial.IsComplete = true;
                tutorial.Object.Destroy();
            }
    }

    // ---- gear, skills and the bag ----

    bool IsGearLessonDue => HeroGrowth.IsGearBare && Manager.HeroLv.Lv > 0 && CheckNotiUpdateEquipment();

    bool IsSkillLessonDue => Manager.HeroLv.Lv > 3 && !Manager.currentDataPlayer.skillData.Exists(static skill => skill.indexSkill == 1)
        && CheckNotiUpdateSkill() && MainMenuController.Instance!.CheckGoldUpdateSkill(1);

    /// <summary>What the stages have left is enough for a first accessory.</summary>
    static bool IsBagLessonDue => TutorialAccessory.Suits && ReadyRecipes.Any;

    /// <summary>The one that a fighter on the way to the next stage needs now. Where several are due, the others wait for the next return.</summary>
    TutorialController? DueGrowthLesson() =>
        DueLessonOf(TypeWindowInMainMenu.Update) ?? DueLessonOf(TypeWindowInMainMenu.Skill) ?? DueLessonOf(TypeWindowInMainMenu.Accessories);

    TutorialController? DueLessonOf(TypeWindowInMainMenu window)
    {
        var (lesson, isDue) = window switch
        {
            TypeWindowInMainMenu.Update => (tutorialUpgradeItem, IsGearLessonDue),
            TypeWindowInMainMenu.Skill => (tutorialUpgradeSkill, IsSkillLessonDue),
            TypeWindowInMainMenu.Accessories => (tutorialAccessory, IsBagLessonDue),
            _ => (null, false),
        };
        return isDue && !TutorialUiManager.Instance.isTurnOffTutorial && lesson.IfAlive() is { IsComplete: false } ? lesson : null;
    }

    /// <summary>Who always goes straight on would never see the bare menu, on which lessons begin.</summary>
    /// <param name="goOn">
    /// Has its turn when the lesson is over, however it ends, and the player has left the window to which it has led. None where the way ends there.
    /// </param>
    IEnumerator<Wait> TeachFirst(TutorialController? lesson, Action? goOn)
    {
        IsTeachingFirst = true;
        SceneObject? sign = null;
        while (!IsOver() || !PopupManager.Instance.IsFreeFor(Turn.Lesson))
        {
            lesson.IfAlive()?.Active();
            // One lesson may follow another in the same window, with its button to skip in this corner.
            var isFree = !TutorialUiManager.Instance.isPlaying;
            if (goOn is not null && isFree) sign ??= PutSignToFight();
            sign?.Active = isFree;
            yield return Wait.Frame;
        }
        sign?.Destroy();
        IsTeachingFirst = false;
        goOn?.Invoke();

        bool IsOver() => !lesson.Alive() || lesson.isPlaying || lesson.IsComplete || TutorialUiManager.Instance.isTurnOffTutorial;
    }

    /// <summary>At the button that closes the open window, or the player's next click would land in what comes up instead of the bare menu.</summary>
    SceneObject? PutSignToFight()
    {
        // News may come by themselves meanwhile.
        var window = Windows.currentWindow;
        if (window is not (TypeWindowInMainMenu.Update or TypeWindowInMainMenu.Skill or TypeWindowInMainMenu.Accessories)) return null;
        var close = Windows.GetControllerUI(window)!.GetInChildren<ClosesWindow>()!;
        var sign = Templates.Current.Make("Menu/SignToFight", close.Object)!;
        // Most of it hangs towards the middle of the screen.
        sign.Children[0].Get<Widget>()!.Pivot = new Vector2(close.Get<Widget>()!.Anchor == Anchor.TopLeft ? .2f : .8f, 1);
        return sign;
    }

    // ---- each in its turn ----

    /// <summary>Between two of the first battles there is one lesson at most.</summary>
    internal bool HasTaughtEnough => hasTaught && !MapLevelManager.Instance.IsCompletedStage(TypeLevelMap.Normal, 0, LastStageOfBeginner);

    /// <summary>Hints to a page can wait for a visit without news. The reward for a new level would fall on what a hint has opened.</summary>
    bool IsTimeFor(TutorialController? hint) => hint.Alive() && !hasHadNews && !controlsUI.controlPanelRight.buttonLevelRequiredControl.HasNews
        && !Manager.IsLevelUpDue && MapLevelManager.Instance.IsCompletedStage(TypeLevelMap.Normal, 0, LastWithoutHints);

    void UpdateTutorials()
    {
        hasTaught |= TutorialUiManager.Instance.isPlaying;
        hasHadNews |= hasTaught || controlsUI.controlPanelRight.buttonLevelRequiredControl.HasNews;
        if (IsTeachingFirst || HasTaughtEnough) return;
        if (tutorialFirstGameMainMenu.Alive())
        {
            if (Manager.isFirstGame) ActiveTutorialFirstGame();
            return;
        }
        if (Manager.questManager.IsCanRewardDailyQuest && IsTimeFor(tutorialDailyQuest)) ActiveTutorialDailyQuest();
        if (Manager.dataAccount.achievementData.achievementClaimed.Count == 0 && IsTimeFor(tutorialAchievement) && isCanRewardDaAchievement)
            ActiveTutorialAchievement();
        if (IsGearLessonDue) ActiveTutorialUpgradeItem();
        if (IsSkillLessonDue) ActiveTutorialUpgradeSkill();
        if (Manager is { isNeedWatchAds: true, cdGift: false } && PopupManager.Instance.IsAllPopupClose && controlsUI.IsAllPopupClose
            && IsTimeFor(tutorialClickAds))
            ActiveTutorialClickAds();
    }
}
