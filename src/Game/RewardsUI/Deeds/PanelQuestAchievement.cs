namespace Tavro.RewardsUI;

/// <summary>The day's quests and the achievements, on two pages.</summary>
public sealed class PanelQuestAchievement : AnimatorPanel
{
    public ControlUIDailyQuest controlDailyQuest = null!;
    public ControlUIDailyAchievement controlAchievement = null!;
    public PageTab btnQuest = null!, btnAchievement = null!;
    public SceneObject notiQuest = null!, notiAchievement = null!;

    /// <summary>After a good evening there are more to claim than anybody likes to click.</summary>
    public Button btnClaimAll = null!;

    /// <summary>Lies on the layer on which claimed rewards rise.</summary>
    public Cheer burst = null!;

    protected override void OnWake()
    {
        this.RegisterListener(EventID.UpdateQuestProcess, (_, _) => ShowDots());
        this.RegisterListener(EventID.UpdateAchievementProcess, (_, _) => ShowDots());
    }

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        ShowDots();
    }

    public void OpenQuest() => btnQuest.OnSelectTab();

    public void OpenAchievement() => btnAchievement.OnSelectTab();

    void ShowDots()
    {
        if (!IsOpened) return;
        notiQuest.Active = GameManager.Instance.questManager.IsCanRewardDailyQuest;
        notiAchievement.Active = SceneMainMenu.controls!.isCanRewardDaAchievement;
        btnClaimAll.Object.Active = AchievementManager.Instance.DueDeeds > 1;
    }

    /// <summary>Of both pages.</summary>
    public void ClaimAll()
    {
        var paid = AchievementManager.Instance.DueRewards;
        if (paid.Count == 0) return;
        AchievementManager.Instance.ClaimAll();
        var sums = paid.GroupBy(static item => (item.type, item.id))
            .Select(static kind => new Item(kind.Key.type, kind.Key.id, kind.Sum(static item => item.value)));
        Claiming.Tell(btnClaimAll, new ItemGroup { allItem = [.. sums] }, "title_quests", isKeepParent: true, isPassing: true);
        this.PostEvent(EventID.UpdateQuestProcess);
        if (controlAchievement.Object.Active) controlAchievement.OnOpen();
    }
}

/// <summary>A window without behaviour of its own, for a template that shows deeds in another way.</summary>
public sealed class ControlUIQuestAndAchievement : AnimatorPanel;
