using System.Text.Json.Serialization;

namespace Tavro.Profile;

/// <summary>What the bets of one arena session have brought.</summary>
public sealed class UserBetData
{
    /// <summary>Betting is there for this account at all.</summary>
    [JsonPropertyName("isEnable")] public bool IsEnable = true;

    public int session;
    public int totalGoldBetWin;
    public int totalGoldBetLose;
    public int totalSoulBetWin;
    public int totalSoulBetLose;

    public UserBetData() { }

    public UserBetData(ShortUserBetData form)
    {
        session = form.ss;
        totalGoldBetWin = form.gbw;
        totalGoldBetLose = form.gbl;
        totalSoulBetWin = form.sbw;
        totalSoulBetLose = form.sbl;
        IsEnable = form.ie;
    }

    /// <summary>Begins anew when the session is another one.</summary>
    public void ResetBetData(int session)
    {
        if (this.session == session) return;
        this.session = session;
        totalGoldBetWin = totalGoldBetLose = totalSoulBetWin = totalSoulBetLose = 0;
    }
}

/// <summary><see cref="UserBetData"/> in the cloud backup.</summary>
public sealed class ShortUserBetData
{
    public int ss;
    public int gbw;
    public int gbl;
    public int sbw;
    public int sbl;
    public bool ie = true;

    public ShortUserBetData() { }

    public ShortUserBetData(UserBetData data)
    {
        ss = data.session;
        gbw = data.totalGoldBetWin;
        gbl = data.totalGoldBetLose;
        sbw = data.totalSoulBetWin;
        sbl = data.totalSoulBetLose;
        ie = data.IsEnable;
    }
}
