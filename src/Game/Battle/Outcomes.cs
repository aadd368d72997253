namespace Tavro.Battle;

/// <summary>A stage of the campaign that is won.</summary>
public sealed class WonStage : PendingPay
{
    public TypeLevelMap difficulty;
    public int map, stage, star;

    /// <summary>In seconds.</summary>
    public int clearTime;

    /// <summary>As the map remembers the win.</summary>
    public int gold, exp;

    /// <summary>Of the sure things in it, which never drop there again.</summary>
    public List<int> groups = [];

    public override string Title => ManagerPVEMode.TitleOf(map, stage);

    protected override void Give()
    {
        ManagerPVEMode.RecordWin(this);
        Loot.DroppedGroups(map * UtilityGame.MAX_STAGE_IN_MAP + stage).AddRange(groups);
        base.Give();
    }
}

/// <summary>A stage of a raid that is over. Its prize is paid apart from this, by the same main menu.</summary>
public sealed class EndedRaid : PendingPay
{
    public bool isWin;
    public int raid, stage, seconds;

    public override string Title => ManagerRaidMode.RaidTitle(raid, stage);

    protected override void Give()
    {
        ManagerRaidMode.RecordEnd(this);
        base.Give();
    }
}

public sealed class SurvivalRun : PendingPay
{
    public int seconds, gold, soul, exp;

    public override string Title => Localize.GetLocalizedString("feature_name_4");

    protected override void Give()
    {
        ManagerSurvivalMode.KeepBestTime(seconds);
        ManagerSurvivalMode.UpdateDataSkip(seconds, gold, soul, exp);
        RankHelper.SentRankPointToServer(RankType.Survival, seconds, 0);
        base.Give();
    }
}

/// <summary>A run of the trick mode that has not come to the lucky wheel.</summary>
public sealed class TrickRun : PendingPay
{
    public int round, seconds, gold, soul, exp;

    /// <summary>On the board a higher round always wins, and within a round the faster run.</summary>
    public int Points => round * ManagerTrickMode.PointsOfRound + Math.Clamp(ManagerTrickMode.PointsOfHaste - seconds, 0, ManagerTrickMode.PointsOfHaste);

    public override string Title => Localize.GetLocalizedString("feature_name_5");

    protected override void Give()
    {
        ManagerTrickMode.KeepBestRun(this);
        RankingTrickOut.SendRun(Points);
        base.Give();
    }
}
