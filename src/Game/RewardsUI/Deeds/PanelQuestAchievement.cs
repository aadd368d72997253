namespace Tavro.RewardsUI;

/// <summary>The day's quests and the achievements, on two pages.</summary>
public sealed class PanelQuestAchievement : AnimatorPanel
{
    public ControlUIDailyQuest controlDailyQuest = null!;
    public ControlUIDailyAchievement controlAchievement = null!;
    public PageTab btnQuest = null!, btnAchievement = null!;
    public SceneObject notiQuest = null!, notiAchievement = null!;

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
    }
}

/// <summary>A window without behaviour of its own, for a template that shows deeds in another way.</summary>
public sealed class ControlUIQuestAndAchievement : AnimatorPanel;
