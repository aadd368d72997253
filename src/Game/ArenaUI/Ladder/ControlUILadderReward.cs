namespace Tavro.ArenaUI;

/// <summary>Tells how the last season has ended, and what was paid for it.</summary>
public sealed class ControlUILadderReward : AnimatorPanel
{
    const int SeasonsOfWeek = 3, DaysOfWeek = 7, DaysOfSeason = 2;

    public Label lbOldRank = null!, lbNewRank = null!, lbTime = null!, lbTotalWin = null!;
    public Sprite oldEmblem = null!, newEmblem = null!;
    public Counter lbReward = null!;

    /// <summary>Not for a rank that has fallen.</summary>
    public SceneObject rays = null!, confetti = null!;

    /// <param name="currentSession">The season that has begun.</param>
    /// <param name="timeStart">When it did.</param>
    public void UpdateInfo(PlayerRewardLadder reward, int currentSession, DateTime timeStart)
    {
        LadderRanks.Show(reward.lrr, lbOldRank, oldEmblem);
        LadderRanks.Show(reward.cr, lbNewRank, newEmblem);
        (lbTotalWin.Text, lbTime.Text) = ($"{Math.Max(reward.lw, 0)}", Days(reward.lsr, currentSession, timeStart));
        lbReward.Write = static amount => amount + UtilityGame.LadderPointSymbol;
        lbReward.Jump(0);
        lbReward.Value = reward.lp;
        rays.Active = confetti.Active = reward.cr >= reward.lrr;
        if (reward.cr > reward.lrr) SoundManager.Instance.PlayAudioSE(TypeSoundSE.Unlock);
    }

    /// <summary>From the first day of the season that was paid to the day before the new one.</summary>
    public static string Days(int lastSeason, int currentSession, DateTime timeStart)
    {
        return $"({timeStart.AddDays(FirstDay(lastSeason) - FirstDay(currentSession)):dd'/'MM} - {timeStart.AddDays(-1):dd'/'MM})";

        // A week's last season has the day that is left over.
        static int FirstDay(int season) => season / SeasonsOfWeek * DaysOfWeek + season % SeasonsOfWeek * DaysOfSeason;
    }
}
