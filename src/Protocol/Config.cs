namespace Tavro.Server;

/// <summary>Where the game's servers answer. The program sets the hosts; a request goes to a host followed by a route.</summary>
public sealed partial class Config
{
    static readonly WorldSlot<Config> running = new(static () => new Config());

    /// <summary>The address of the game's own server, where it has one.</summary>
    string? own;

    public static Config Instance
    {
        get => running.Value;
        set => running.Value = value;
    }

    /// <summary>The arena and the ladder.</summary>
    public string PvpHost = "";

    public string BackupHost = "";

    /// <summary>Rankings, exchange rates and the newest version of the game.</summary>
    public string RankingHost = "";

    public string LogHost = "";

    /// <summary>Gift codes, and the country that a player is in.</summary>
    public string GiftCodeHost = "";

    /// <summary>Made up where the settings give none, which will do for the game's own server.</summary>
    public ConfigServer Security { get; set; } = ConfigServer.MakeUp();

    public bool NeedsLocalServer => Array.Exists([PvpHost, BackupHost, RankingHost, LogHost, GiftCodeHost], static host => host == "");

    /// <summary>The game's own server keeps the backup, in a file beside the saves.</summary>
    public bool BacksUpBesideSaves => BackupHost == own;

    /// <summary>Arena, ladder and all boards know nobody but this machine's players, and those who are made up.</summary>
    public bool IsPlayedAlone => PvpHost == own && RankingHost == own;

    /// <summary>By what the server of arena and ladder is remembered; the game's own, which has another address at each start, by nothing.</summary>
    public string PvpServer => PvpHost == own ? "" : PvpHost;

    /// <summary>Sends everything without an address of its own to this one, the game's own server.</summary>
    public void FillWith(string address)
    {
        own = address;
        ChangeHosts(host => host == "" ? address : host);
    }

    internal void ChangeHosts(Func<string, string> change)
    {
        PvpHost = change(PvpHost);
        BackupHost = change(BackupHost);
        RankingHost = change(RankingHost);
        LogHost = change(LogHost);
        GiftCodeHost = change(GiftCodeHost);
    }
}
