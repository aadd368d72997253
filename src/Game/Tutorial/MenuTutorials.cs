/*
 * Decides for lessons of the main menu when they may start and when they are no longer needed.
 * IsLearnt feeds the base's IsComplete, which makes OnStart destroy the lesson, unless a hero is
 * being tried, and makes Active refuse it. CheckCondition sets isCanPlay, which Active refreshes
 * just before reading it. The ticket lesson also operates its own step and waits for the outcome.
 */
namespace Tavro.Tutorial;

/// <summary>A lesson that begins on the bare menu, when nothing else wants the screen.</summary>
public abstract class IdleMenuTutorial : TutorialController
{
    public override void CheckCondition() => isCanPlay = IsMenuIdle;

    /// <summary>
    /// This only refreshes isCanPlay and starts nothing; beginning is left to Active.
    /// </summary>
    protected void KeepChecking(float first, float period) => CallEvery(CheckCondition, first, period);
}

/// <summary>The way from the menu into the first stage.</summary>
public sealed class TutorialFirstGameMainMenu : IdleMenuTutorial
{
    protected override bool IsLearnt => MapLevelManager.Instance.IsCompletedStage(TypeLevelMap.Normal, 0, 0) || IsOutgrown;

    protected override void OnStart()
    {
        base.OnStart();
        KeepChecking(1, 1);
    }
}

public sealed class TutorialDailyQuest : IdleMenuTutorial
{
    public override bool IsHint => true;

    protected override bool IsLearnt => Manager.dataAccount.questData.allQuestState.Exists(static quest => quest.wasClaim);

    protected override void OnStart()
    {
        base.OnStart();
        KeepChecking(.2f, .1f);
    }
}

public sealed class TutorialAchievement : IdleMenuTutorial
{
    public override bool IsHint => true;

    /// <summary>
    /// &amp;&amp; binds before ||, so an outgrown hero counts as having learnt it even while
    /// AchievementManager is null.
    /// </summary>
    protected override bool IsLearnt =>
        AchievementManager.Instance is not null && Manager.dataAccount.achievementData.achievementClaimed.Count > 0 || IsOutgrown;

    protected override void OnStart()
    {
        base.OnStart();
        KeepChecking(1, 1);
    }
}

/// <summary>Shows the videos to somebody who was short of something, from when there are any on.</summary>
public sealed class TutorialClickAds : IdleMenuTutorial
{
    public override bool IsHint => true;

    public override void CheckCondition()
    {
        base.CheckCondition();
        // Narrows what the base has just set: an idle menu with no video left gives false.
        isCanPlay &= ControlUIMainMenu.IsVideoLeft;
    }
}

public sealed class TutorialPlaySurvival : IdleMenuTutorial
{
    protected override bool IsLearnt => Manager.currentDataPlayer is { isPlayedServival: true } || IsOutgrown;
}

public sealed class TutorialShop : TutorialController
{
    protected override bool IsLearnt => GameCounter.Instance.SpentMoney > 0 || Manager.dataPlayerCreated.accumulateSpendLocal > 0;
}

public sealed class TutorialSkipBattle : TutorialController
{
    protected override bool IsLearnt
    {
        get
        {
            var hasUsedOrWonTickets = false;
            // Any difference from the count at creation is enough: with 3 then, both 2 and 5 count
            // as learnt. If a read throws, the flag stays false.
            Log.Try(() => hasUsedOrWonTickets = ResourcesUtil.Instance.GetResourceSkip() != (ObjectDataManager.Instance.dataCreatePlayer?.skip ?? 0));
            return hasUsedOrWonTickets;
        }
    }

    /// <summary>The server takes the ticket. Without it nothing was skipped, and the lesson comes again another time.</summary>
    public void UseTicket()
    {
        // Read before the click, since AwaitAnswer compares the later count against it.
        var tickets = ResourcesUtil.Instance.GetResourceSkip();
        SceneMainMenu.controls!.controlsUI.controlUISkipBattle?.ClickSkipBattle();
        StartRoutine(AwaitAnswer());

        IEnumerator<Wait> AwaitAnswer()
        {
            while (PopupManager.Instance.panelWaiting is { Active: true }) yield return Wait.Frame;
            // From 3 to 2 the lesson ends as done; still 3 breaks it off.
            if (ResourcesUtil.Instance.GetResourceSkip() < tickets) TutorialPoint.EndLesson();
            else Overlay.BreakOff(this);
        }
    }
}

public sealed class TutorialPowerUp : TutorialController
{
    protected override bool IsLearnt =>
        Enumerable.Range(0, UtilityGame.listNamePowerUp.Length).Any(static index => MapLevelManager.Instance.GetTotalPowerUp(index) > 0) || IsOutgrown;
}

public sealed class TutorialCollection : TutorialController;
