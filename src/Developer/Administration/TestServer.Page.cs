/*
 * Ties the text boxes to the console's fields when the page starts, and keeps the coloured list of
 * replies. Bind copies each edit into its field, so most requests read fields; the week and
 * rewarded boxes are not bound and are read directly. Replies come in through Print, which also
 * writes the journal, or through a Show overload, and all end in the Show that takes a colour.
 */
namespace Tavro.Developer;

/// <summary>The boxes in which the fields are typed, and the replies beside them.</summary>
public sealed partial class TestServer
{
    const int KeptLines = 60;
    const string Fine = "D8CBE8", Bad = "FF8A7A";

    public TextField idBanBox = null!, dataBox = null!, idBox = null!, defeatIdBox = null!, weekStartBox = null!, weekEndBox = null!, rewardedBox = null!;
    public TextField currentVersionBox = null!, forceVersionBox = null!, androidVersionBox = null!, iOSVersionBox = null!;
    public Label replies = null!, host = null!;
    public SceneObject noSecret = null!, silence = null!;

    /// <summary>
    /// Newest first, and never more than KeptLines once Show is done.
    /// </summary>
    readonly List<string> lines = [];

    protected override void OnStart()
    {
        var (hero, version) = (DataPlayer.GetPVPId(), UtilityGame.GetVersion());
        Bind(idBanBox, idBan, hero, text => idBan = text);
        Bind(dataBox, data, hero, text => data = text);
        Bind(idBox, id, hero, text => id = text);
        Bind(defeatIdBox, defeatId, "", text => defeatId = text);
        Bind(currentVersionBox, currentVersion, version, text => currentVersion = text);
        Bind(forceVersionBox, forceVersion, version, text => forceVersion = text);
        Bind(androidVersionBox, androidVersion, version, text => androidVersion = text);
        Bind(iOSVersionBox, iOSVersion, version, text => iOSVersion = text);
        // Packed with the battle's own level, so that the two agree when SendEndBattle sends them.
        if (endBattleData.dt == "") endBattleData.dt = new DataPlayerInGamePlay { l = endBattleData.lv }.Pack();
        // Authority leaves only host and port. The stand-by address is there because Uri throws on
        // an empty one.
        host.Text = new Uri(Config.Instance.PvpHost is { Length: > 0 } address ? address : "http://nowhere").Authority;
        noSecret.Active = KeepersKey.Text is null;
    }

    static void Bind(TextField box, string authored, string usual, Action<string> take)
    {
        // The field gets its starting value here, without waiting for an edit; the handler is
        // added afterwards and trims what is typed.
        take(box.Text = authored == "" ? usual : authored);
        box.OnChange.Add(() => take(box.Text.Trim()));
    }

    /// <summary>Most requests call nobody back without a reply.</summary>
    protected override void OnFrame() => silence.Active = Line.IsSilent;

    public void ChoosePlatform(int chosen) => platform = chosen;

    public void MakeSecret()
    {
        KeepersKey.MakeUp();
        // MakeUp returns nothing and only logs its failures, so success is judged by whether there
        // is a secret now.
        noSecret.Active = KeepersKey.Text is null;
        Show($"A secret in {ServerSettings.FileName}: ", !noSecret.Active);
    }

    Action<bool> Printer(string what) => done => Print(what + done, done);

    /// <summary>Into the log, and onto the page.</summary>
    void Print(string line, bool isGood)
    {
        Journal.Write(JournalLevel.Information, line);
        Show(line, isGood ? Fine : Bad);
    }

    void Show(string what, bool done) => Show(what + done, done ? Fine : Bad);

    void Show(string what, int status) => Show(what + status, status == ServerManager.Good ? Fine : Bad);

    void Show(string line, string colour)
    {
        // A reply may arrive after the page is gone. Print has written its journal line by then,
        // so only the display is skipped.
        if (!this.Alive()) return;
        lines.Insert(0, $"[{colour}]{line}[-]");
        // The insertion leaves at most 61 lines, and index 60 is then the oldest.
        if (lines.Count > KeptLines) lines.RemoveAt(KeptLines);
        replies.Text = string.Join('\n', lines);
    }
}
