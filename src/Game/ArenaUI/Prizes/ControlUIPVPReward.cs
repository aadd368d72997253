namespace Tavro.ArenaUI;

/// <summary>Tells what the week that is over has brought. It has been paid already.</summary>
public sealed class ControlUIPVPReward : AnimatorPanel
{
    const int LastRankShown = 10000;

    /// <summary>In seconds: by then the rewards stand in their row.</summary>
    const float UntilFlight = .5f;

    public SceneObject betProfit = null!;
    public Label lbTitle = null!, lbDescription = null!, lbTime = null!, lbElo = null!, lbBetGold = null!, lbBetSoul = null!;
    public ControlUIGridRewardPVP gridReward = null!;

    /// <summary>What has not flown to the purses yet.</summary>
    List<Item> fresh = [];

    public override void OpenPanelOnly()
    {
        base.OpenPanelOnly();
        CallLaterInRealTime(Fly, UntilFlight);
    }

    void Fly()
    {
        Claiming.Fly(gridReward, fresh);
        fresh = [];
    }

    /// <param name="rank">From 1.</param>
    /// <param name="week">The one that was paid.</param>
    public void UpdateInfo(int rank, ServerTime week, int eloWeek, long betGold, long betSoul, List<Item> listResources)
    {
        var place = rank > LastRankShown ? $"+{LastRankShown}" : $"{rank}";
        (lbTitle.Text, lbDescription.Text) = (UtilityGame.Format(UtilityGame.TopReward, place), UtilityGame.Format(UtilityGame.RewardDescription, place));
        (lbTime.Text, lbElo.Text) = (Days(week), $"{eloWeek}");
        betProfit.Active = GameManager.Instance.dataAccount.betData.IsEnable;
        lbBetGold.Text = UtilityGame.PriceText((int)TypeResourcesValue.Gold, betGold);
        lbBetSoul.Text = UtilityGame.PriceText((int)TypeResourcesValue.Soul, betSoul);
        gridReward.SetInfo(listResources);
        fresh = listResources;
    }

    static string Days(ServerTime week) =>
        UtilityGame.TryConvertStringTime(week.timeStart, out var start) && UtilityGame.TryConvertStringTime(week.timeEnd, out var end)
            ? $"({start.Day}/{start.Month} - {end.Day}/{end.Month})"
            : "";
}
