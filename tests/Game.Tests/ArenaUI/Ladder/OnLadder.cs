namespace Tavro.Tests;

/// <summary>The sample player, signed in and named, at noon on the second day of season 3: it has twelve hours and 80 free turns left.</summary>
public abstract class OnLadder : InMainMenu
{
    protected const int Season = 3;

    protected OnLadder()
    {
        game.World.Until(static () => Profile.isLoggedGoogle);
        Hero.namePVP = Hero.Name;
        GameManager.Instance.SaveDataPlayer();
        RandNumber.Seed(7);
    }

    protected static ControlUILadder Ladder => UI.controlUiLadder!;
    protected static AllDataGroupMem Group => Ladder.AllGroupDataLadder!;
    protected static ServerModuleLadder Module => ServerManager.Instance!.ModuleLadder;
    protected static long Points => ResourcesUtil.Instance.GetResourceLadderPoint();
    protected static TypeWindowInMainMenu Window => Visit.Window;
    protected static bool IsWaiting => PopupManager.Instance.panelWaiting!.Active;

    /// <summary>What the open notice says; empty for none.</summary>
    protected static string Notice => Desk.Notice;

    protected static string Text(string key) => Localize.GetLocalizedString(key);

    /// <summary>Through the menu's buttons, and until nothing is waited for.</summary>
    protected void Enter()
    {
        game.Play("open ArenaMode; click ladderPage/play; patience 100; run .1");
        for (var frame = 0; frame < 6000 && IsWaiting; frame++) game.World.Step();
        game.Play("run .5");
    }

    /// <summary>Tells the server of wins over the first so many of the group.</summary>
    protected void Beat(int count)
    {
        foreach (var member in Group.ldtu.Take(count))
        {
            int? status = null;
            Module.ReportFight(member.dtl.id, code => status = code);
            game.World.Until(() => status is not null);
            Assert.Equal(200, status);
        }
    }

    /// <summary>Begins the fight against the chosen member, and decides it at once.</summary>
    protected void Fight(bool wins, string button = "fightButton")
    {
        game.Play($"click {button}; wait gameplayPVPMode; run 1");
        ManagerModeBase.Instance.GameOver(wins);
        game.Play("wait valueLadderPoint");
    }

    /// <summary>Until it is disposed, the group that the server sends is changed on its way.</summary>
    private protected static Spoilt Changed(Action<AllDataGroupMem> change) => Repacked(Config.RouterGetGroupLadder, change);

    private protected static Spoilt Repacked<T>(string route, Action<T> change) where T : class => new(route, text =>
    {
        var reply = Json.Read<DataLadderResult>(text)!;
        if (!reply.IsGood) return text;
        var record = Json.Read<T>(StringCompressor.DecompressString(reply.dt))!;
        change(record);
        reply.dt = StringCompressor.CompressString(Json.Write(record));
        return Json.Write(reply);
    });

    private protected static Spoilt Status(string route, int status) => new(route, _ => $$"""{"er":{{status}}}""");

    /// <summary>A reply that cannot be read is logged, which is no fault of the game.</summary>
    protected void ForgiveUnreadable() => game.Faults.RemoveAll(static fault => fault.Contains("cannot be read"));
}
