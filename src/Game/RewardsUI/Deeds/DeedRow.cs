namespace Tavro.RewardsUI;

/// <summary>A row of a quest or an achievement: it waits, can be claimed, or was.</summary>
public abstract class DeedRow : Component
{
    const float ClaimedAlpha = .6f;

    public Sprite emblem = null!;
    public SceneObject tickImage = null!, claimButton = null!, notClaimButton = null!;

    /// <param name="waitsFor">What has to come first, where the player cannot even begin.</param>
    protected void ShowState(bool canClaim, bool isClaimed, string? waitsFor = null)
    {
        var row = Get<Sprite>()!;
        row.Image = Claiming.Picture(canClaim ? "deeds/row-ready" : "deeds/row");
        row.Alpha = isClaimed ? ClaimedAlpha : 1;
        claimButton.Active = canClaim;
        tickImage.Active = isClaimed;
        notClaimButton.Active = !canClaim && !isClaimed;
        notClaimButton.GetInChildren<Label>(true)!.Text = waitsFor ?? Localize.GetLocalizedString("deed_not_yet");
    }

    /// <summary>The player has just claimed it.</summary>
    protected void ShowClaimed()
    {
        (claimButton.Active, tickImage.Active) = (false, true);
        GetInParents<DeedPage>()!.SettleLater();
    }

    protected void Lift(Widget reward) => Claiming.Lift(reward, GetInParents<PanelQuestAchievement>()!.burst);

    protected static string Coloured(string colour, object text) => $"[{colour}]{text}[-]";
}
