/*
 * Checks what the analytics calls write to events.log, and what they must leave out. The
 * constructor points DataFolder at a temporary folder and prepares a world there; the tests then
 * call the static managers and read the file back through Sent. Dispose ends the run before it
 * deletes the folder that the run writes to.
 */
namespace Tavro.Tests;

public sealed class AnalyticTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("tavro-analytics-").FullName;
    readonly Run run = new();

    public AnalyticTests()
    {
        DataFolder.Open(folder);
        GameWorld.Prepare(run.World, Run.SharedContent);
    }

    public void Dispose()
    {
        run.Dispose();
        Directory.Delete(folder, true);
    }

    /// <summary>
    /// Hides the framework's File class inside this type, which is why the tests write
    /// System.IO.File in full.
    /// </summary>
    string File => Path.Combine(folder, "events.log");

    /// <summary>The events without their times.</summary>
    List<string> Sent =>
        !System.IO.File.Exists(File) ? [] : [.. System.IO.File.ReadAllLines(File).Select(static line => "{" + line[(line.IndexOf(',') + 1)..])];

    [Fact]
    public void Values_are_numbered_and_a_zero_is_told_apart_from_nothing()
    {
        // A number zero becomes -9999, while the text "0" stays as it is. The raid event below
        // keeps its zeros, since its fields have names.
        AnalyticManager.LogEventUserBehaviour("A", 0, 5, 7L, "0", TypeMode.PVEMode, true);
        AnalyticManager.LogEventUserBehaviour("B");
        AnalyticManager.LogLoseRaid(TypeLevelMap.Hard, 0, 3);
        Assert.Equal(
        [
            """{"event":"A","Param0":-9999,"Param1":5,"Param2":7,"Param3":"0","Param4":"PVEMode","Param5":"True"}""",
            """{"event":"B"}""",
            """{"event":"GameOver","ContentType":"Raid","MapId":0,"StageId":3,"LevelMapType":"Hard"}""",
        ], Sent);
    }

    [Fact]
    public void Whoever_tries_things_out_is_not_counted()
    {
        // Behaviour and level events are dropped in test mode; the backup result and the player
        // property are still written. Level 9 falls into the band from 1 to 10.
        GameManager.Instance.isTest = true;
        AnalyticManager.LogEventUserBehaviour("A");
        AnalyticManager.LogLevelUp(3);
        AnalyticManager.LogBackUpdata(true);
        AnalyticManager.SetSlotLevelUserProperty(9);
        Assert.Equal(["""{"event":"BackupData","CallbackResult":"True"}""", """{"player":"SlotLevel","is":"Level_001_010"}"""], Sent);
    }

    [Fact]
    public void No_failure_reaches_the_game_and_nothing_secret_the_log()
    {
        // The null makes the logging itself fail: no event is written, the caller sees no
        // exception, and one line reports it.
        AnalyticManager.LogEventUserBehaviour("A", 1, null!);
        Assert.Empty(Sent);
        Assert.Single(run.Lines);
        AnalyticManager.LogScenceTitle("Loading");
        AnalyticManager.SetDeviceIndentity();
        FireBaseManager.Instance.SetUserId("marlow@example.com");
        var log = System.IO.File.ReadAllText(File);
        Assert.DoesNotContain(Device.Id, log);
        Assert.DoesNotContain("marlow", log);
    }

    [Fact]
    public void The_log_stays_small()
    {
        var text = new string('x', 1000);
        // 700 events of over 1000 letters make more than 700,000 bytes, so something must be
        // thrown away to stay within the limit.
        for (var i = 0; i < 700; i++) AnalyticManager.LogEventUserBehaviour("A", text);
        Assert.InRange(new DirectoryInfo(folder).GetFiles("events*").Sum(static file => file.Length), 1, 600_000);
    }
}
