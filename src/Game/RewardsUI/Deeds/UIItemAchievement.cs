/*
 * Draws the row of one achievement step and claims its reward. SetAchievement stores the step and
 * redraws through View, which fills the texts, picks the medal and hands the claim state to the
 * base row. A click claims through AchievementManager, plays its effects from the same stored step
 * and ends in ShowClaimed, after which the page opens anew with a short delay.
 */
namespace Tavro.RewardsUI;

/// <summary>The next step of one kind of achievement.</summary>
public sealed class UIItemAchievement : DeedRow
{
    const int Medals = 5;

    public Sprite medal = null!;
    public Stars tier = null!;
    public Label txtName = null!, txtDescription = null!, txtProgress = null!, txtRewardInfo = null!;
    public Bar sldProgress = null!;
    public string progressColor = "FF0000", missionColor = "00FF00", progressDoneColor = "00FF00";

    [Live] public AchievementCsv myAchievement = null!;

    public void SetAchievement(AchievementCsv achievement)
    {
        myAchievement = achievement;
        Log.Try(View);
    }

    void View()
    {
        var row = myAchievement;
        txtName.Text = row.name;
        txtDescription.Text = Localize.GetLocalizedString(row.description);
        txtRewardInfo.Text = $"{UtilityGame.SoulSymbol} {row.rewardValue}";
        ShowMedal();
        ShowState(row.IsCanReward, row.IsRewarded);
        sldProgress.Object.Active = row.isIncremental;
        // A step that is not incremental ends here, with its bar hidden. For the others the cast
        // keeps the fraction: 3 of 4 gives .75, where whole numbers would give 0.
        if (!row.isIncremental) return;
        sldProgress.Jump((float)row.CurrentStep / row.totalSteps);
        txtProgress.Text = Coloured(row.IsRewarded ? progressDoneColor : progressColor, UtilityGame.ConvertKMT(row.CurrentStep))
            + "/" + Coloured(missionColor, UtilityGame.ConvertKMT(row.totalSteps));
    }

    /// <summary>The last step of a kind has the finest medal, however few lead to it.</summary>
    void ShowMedal()
    {
        // Medals are counted back from the finest, 5. Three steps get 3, 4 and 5; of seven, the
        // first three share medal 1, because the formula gives -1, 0 and 1 and is held at 1.
        var steps = ObjectDataManager.Instance.listAchievement.FindAll(row => row.type == myAchievement.type);
        emblem.Image = Claiming.Picture($"achievements/{myAchievement.type}");
        medal.Image = Claiming.Picture($"achievements/medal-{Math.Max(1, Medals + 1 - steps.Count + steps.IndexOf(myAchievement))}");
        tier.Count = steps.Count(static row => row.IsRewarded);
        tier.Object.Active = steps.Count > 1;
    }

    public void OnClickClaimButton()
    {
        if (!myAchievement.IsCanReward) return;
        AchievementManager.Instance.ClaimAchievement(myAchievement.id);
        AnalyticManager.LogEventUserBehaviour(FireBaseManager.EventAchievementComplete, txtName.Text);
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
        Claiming.Fly(txtRewardInfo, [Item.Soul(myAchievement.rewardValue)]);
        Lift(txtRewardInfo);
        ShowClaimed();
    }
}
