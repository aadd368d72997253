/*
 * Shows today's quests straight from the account's list, and rebuilds the page whenever it is
 * enabled or quest progress is posted. Progress posted while it is hidden is skipped, since
 * enabling reads the list afresh.
 */
namespace Tavro.RewardsUI;

/// <summary>The page of today's quests.</summary>
public sealed class ControlUIDailyQuest : DeedPage
{
    public ScrollView scrollView = null!;
    public CellList questGrid = null!;

    /// <summary>Has a lantern for each quest but the last, lit when one is finished.</summary>
    public Stars garland = null!;

    public IEnumerable<UIItemQuest> questItems => questGrid.Cells<UIItemQuest>();

    protected override void OnWake() => this.RegisterListener(EventID.UpdateQuestProcess, (_, _) =>
    {
        if (Object.ActiveInTree && !IsSettling) OnOpen();
    });

    protected override void OnEnabled() => OnOpen();

    public override void OnOpen()
    {
        SceneMainMenu.controls?.tutorialDailyQuest.IfAlive()?.FindOut();
        var quests = GameManager.Instance.dataAccount.questData.allQuestState;
        // Sorts the account's own list in place: claimable first, claimed last.
        quests.Sort();
        questGrid.Show(
            quests.Where(static quest => quest.Row is not null), static (UIItemQuest cell, UserQuestState quest) => cell.ShowQuest(quest.Row!, quest));
        // A quest without a row never counts as complete, because comparing with null gives false,
        // so Row is read only where it exists.
        garland.Count = quests.Count(static quest => quest.isComplete && quest.Row!.type != QuestType.CompleteAll);
        scrollView.ResetPosition();
    }

    public void ClaimFirstQuest() => questItems.FirstOrDefault()?.Claim();
}
