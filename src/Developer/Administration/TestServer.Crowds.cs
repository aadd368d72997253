/*
 * Loads the names and kinds of made-up players from tables embedded in the assembly and sends them
 * to the server from routines that spread the requests over many frames. PushUserData fills
 * whichever list is empty, zeroes the counters success and failed, and starts PushUser; replies
 * raise the counters through Count, while PrintResult looks at them repeatedly until all are in.
 * The ladder run needs no table and hands over no callback, so its progress tells what was sent,
 * not what was taken.
 */
namespace Tavro.Developer;

/// <summary>A kind of made-up player. Each field is a range: from its first number up to, not including, its second.</summary>
public sealed record DataBot(int[] eloLifeTime, int[] eloWeek, int[] w, int[] a, int[] r, int[] v, int[] lv, int[] bc, int[] wr);

/// <summary>Fills ladder and arena with made-up players, one request after the other, without waiting for replies.</summary>
public sealed partial class TestServer
{
    const int LadderPlayers = 2000, PlayersOfKind = 400, RatingStep = 5, MostNameDraws = 20;

    public Label progress = null!;
    public int MaxSkill = ServerModuleLadder.MaxSkill;

    [Live] public TextAsset nameDataAsset = Table("names.csv"), botDataAsset = Table("test-players.csv");
    [Live] public List<string> listFirstName = [], listLastName = [];
    [Live] public List<DataBot> listBotData = [];
    [Live] public TreeSkillPVP[] listTreeSkillPVP = [];
    [Live] public int countTime;

    /// <summary>
    /// Lines that start with '#' are notes in the table and are dropped before it is parsed; a '#'
    /// further on in a line stays. The resource must be embedded under exactly this name, or the
    /// reader gets a null stream and throws while the component is being constructed.
    /// </summary>
    static TextAsset Table(string name)
    {
        using var file = new StreamReader(typeof(TestServer).Assembly.GetManifestResourceStream(name)!);
        return new TextAsset(name, string.Join('\n', file.ReadToEnd().Split('\n').Where(static line => !line.StartsWith('#'))));
    }

    public void LoadName()
    {
        var rows = CSVReader.Read(nameDataAsset);
        listFirstName = rows.ConvertAll(static row => row.Text("firstName"));
        listLastName = rows.ConvertAll(static row => row.Text("lastName"));
        Show($"LoadName: {rows.Count} names", Fine);
    }

    public void LoadBot()
    {
        listBotData = CSVReader.Rows(botDataAsset, static row =>
        {
            // Two columns are named differently from their fields: totalBattle fills bc, and
            // winRating fills wr.
            return new DataBot(Of("eloLifeTime"), Of("eloWeek"), Of("w"), Of("a"), Of("r"), Of("v"), Of("lv"), Of("totalBattle"), Of("winRating"));

            // A cell has to give two numbers, for Draw and Rating read range[0] and range[1]. A
            // shorter one loads without complaint and fails only when a player is made of it.
            int[] Of(string column) => [.. row.Ints(column)];
        });
        Show($"LoadBot: {listBotData.Count} kinds", Fine);
    }

    public void InitTree()
    {
        listTreeSkillPVP = ServerModuleLadder.InitSkilLData(MaxSkill);
        Show($"InitTree: {listTreeSkillPVP.Length} skills", Fine);
    }

    public void TestSever() => RestartRoutine(nameof(CreateTestData), CreateTestData());

    IEnumerator<Wait> CreateTestData()
    {
        // Thirteen letters. Player 1234 keeps at most LongestName - 4 of them, so that its four
        // digits still fit behind.
        const string name = "Test_Name_New";
        for (var i = 0; i < LadderPlayers; i++)
        {
            Line.ModuleLadder.UpdateDataPlayer(Json.Write(new DataPlayerInGamePlay
            {
                // A name that is too long would be refused; its number is what keeps it apart.
                n = name[..Math.Min(name.Length, DataPlayerInGamePlay.LongestName - $"{i}".Length)] + i,
                po = RandNumber.Random(1000, 10_000), id = $"Test_Id{i}", sn = RandNumber.Random(0, 3), l = RandNumber.Random(0, 499),
                h = RandNumber.Random(0, 3),
            }), null);
            progress.Text = $"Ladder: {i + 1} of {LadderPlayers} sent";
            yield return Wait.FrameEnd;
            yield return Wait.FrameEnd;
        }
    }

    public void PushUserData()
    {
        // Lists that are already filled stay as they are. Both are needed before the run: DrawName
        // picks from the names, and PrintResult works out its total from the kinds.
        if (listFirstName.Count == 0) LoadName();
        if (listBotData.Count == 0) LoadBot();
        (success, failed) = (0, 0);
        RestartRoutine(nameof(PushUser), PushUser());
        // Without this a second press would leave the earlier poll running beside the new one.
        CancelCalls(nameof(PrintResult));
        CallEvery(nameof(PrintResult), PrintResult, 1, 1);
    }

    void PrintResult()
    {
        // Three kinds make 1200 expected replies. Refusals count as replies too, so the poll ends
        // even if the server takes nobody.
        var all = listBotData.Count * PlayersOfKind;
        progress.Text = $"Arena: {success} taken and {failed} refused, of {all}";
        if (success + failed < all) return;
        CancelCalls(nameof(PrintResult));
        // One player taken is enough for the good colour.
        Print(progress.Text, success > 0);
    }

    IEnumerator<Wait> PushUser()
    {
        HashSet<string> names = [];
        // Runs on across the kinds: the second kind starts at 400, not at 0 again, so no two
        // players of a run share an id.
        var sent = 0;
        foreach (var kind in listBotData)
            for (var i = 0; i < PlayersOfKind; i++)
            {
                // Under one id each would replace the last. With notices, a name that is taken would cost the selected hero its own.
                Line.SendEndBattle(MakeUp(kind, $"{endBattleData.id}{sent++}", DrawName(names)), (status, _) => Count(status), false, Ticket.Make());
                yield return Wait.Frame;
            }
    }

    /// <summary>The server gives a name to one hero only.</summary>
    string DrawName(HashSet<string> taken)
    {
        // The twentieth draw is returned even if it is taken. Otherwise ten first and ten last
        // names, which make only 100 pairs, would keep 400 players drawing forever.
        for (var draws = 1; ; draws++)
        {
            var name = $"{listFirstName[RandNumber.Random(0, listFirstName.Count)]} {listLastName[RandNumber.Random(0, listLastName.Count)]}";
            if (taken.Add(name) || draws == MostNameDraws) return name;
        }
    }

    public static EndBattleData MakeUp(DataBot kind, string id, string name)
    {
        // The table has wr in percent: a draw of 55 becomes 0.55.
        var made = new EndBattleData
        {
            id = id, na = name, lel = Rating(kind.eloLifeTime), wel = Rating(kind.eloWeek), lv = Draw(kind.lv), bc = Draw(kind.bc), wr = Draw(kind.wr) / 100f,
        };
        // Cut to a whole number, so bc 101 and wr 0.55 give 55. The next line needs it: bs is
        // drawn below the 46 that remain.
        made.bw = (int)(made.bc * made.wr);
        made.bs = RandNumber.Random(0, made.bc - made.bw);
        // The packed player repeats the level and name of the outer record, so the two agree.
        made.dt = new DataPlayerInGamePlay
        {
            l = made.lv, h = RandNumber.Random(0, 2), n = name, sn = RandNumber.Random(0, 2) == 1 ? -1 : RandNumber.Random(0, 7),
            w = Draw(kind.w), a = Draw(kind.a), r = Draw(kind.r), v = Draw(kind.v),
        }.Pack();
        return made;

        static int Draw(int[] range) => RandNumber.Random(range[0], range[1]);

        // Gives multiples of five only. From 1000 to 1100 it draws 200 to 219, which makes 1000 to
        // 1095; bounds that are no multiples of five are rounded down first.
        static int Rating(int[] range) => RatingStep * RandNumber.Random(range[0] / RatingStep, range[1] / RatingStep);
    }

    /// <summary>Asks for the time in every frame.</summary>
    public IEnumerator<Wait> RequestTime()
    {
        while (true)
        {
            yield return Wait.Frame;
            // The counter goes up when a reply comes, so it numbers replies and not requests. An
            // empty time is printed as bad.
            Line.GetTime(time => Print($"{++countTime}-{time}", time != ""));
        }
    }
}
