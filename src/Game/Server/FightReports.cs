namespace Tavro.Server;

/// <summary>A fight of which the server may not know yet.</summary>
public sealed class FightNote
{
    public string ticket = Ticket.Make();

    /// <summary>That of <see cref="Config.PvpServer"/>: no other has the ladder's group, or counts the arena's weeks alike.</summary>
    public string server = Config.Instance.PvpServer;

    /// <summary>How the hero stood after a fight in the arena; null for one on the ladder.</summary>
    public EndBattleData? arena;

    public WinLoseUpdate ladder = new();
}

/// <summary>
/// Tells the server of the heroes' fights. Each is noted in the save that settles it, on the ladder already in the one that takes its turn, and told
/// until the server has answered: so it counts, and counts once, wherever the game ends or the line is lost.
/// </summary>
public sealed class FightReports : Component
{
    /// <summary>With a hero's slot id behind it.</summary>
    public const string Key = "UntoldFights";

    /// <summary>The ticket of the ladder's fight that is going on. Its note says already that it is lost.</summary>
    static readonly WorldSlot<string?> running = new();

    /// <summary>Whose reports this round's server does not take, those of the ladder or of the arena.</summary>
    readonly HashSet<(int Slot, bool OnLadder)> refused = [];

    bool isTelling;
    int outcome;
    Action<int>? listeners;

    static GameManager Manager => GameManager.Instance;

    ServerManager Line => Get<ServerManager>()!;

    // ---- noting ----

    /// <summary>The selected hero has fought in the arena.</summary>
    /// <param name="change">Of the ratings.</param>
    public static void NoteArena(int change)
    {
        var standing = Manager.GetEndBattleData();
        standing.ch = change;
        Add(new FightNote { arena = standing });
    }

    /// <summary>The selected hero goes into a fight on the ladder. Whoever never ends it has lost it.</summary>
    public static void BeginOnLadder()
    {
        var note = new FightNote { ladder = { id = DataPlayer.GetPVPId(), ti = ServerManager.TimeNow } };
        running.Value = note.ticket;
        Add(note);
    }

    /// <param name="beatenId">Empty after a loss.</param>
    public static void EndOnLadder(string beatenId)
    {
        if (running.Value is null) BeginOnLadder();
        var (slot, ticket) = (Manager.selectedSlotId, running.Value);
        var notes = Read(slot);
        if (notes.Find(note => note.ticket == ticket)?.ladder is { } fight) (fight.did, fight.ti) = (beatenId, ServerManager.TimeNow);
        Write(slot, notes);
        running.Value = null;
    }

    static void Add(FightNote note) => Write(Manager.selectedSlotId, [.. Read(Manager.selectedSlotId), note]);

    static List<FightNote> Read(int slot) => ServerModuleLadder.Read<List<FightNote>>(Preferences.GetString(Key + slot)) ?? [];

    static void Write(int slot, List<FightNote> notes)
    {
        if (notes.Count == 0) Preferences.DeleteKey(Key + slot);
        else Preferences.SetString(Key + slot, Json.Write(notes));
    }

    // ---- telling ----

    /// <summary>Tells of all that are noted, each hero's oldest first. What is refused to one keeps no other's back.</summary>
    /// <param name="then">Gets the status of the selected hero's last, which is good if there was nothing to tell, or that of a lost line.</param>
    public void Tell(Action<int>? then = null)
    {
        listeners += then;
        if (isTelling) return;
        (isTelling, outcome) = (true, ServerManager.Good);
        refused.Clear();
        TellNext();
    }

    void TellNext()
    {
        if (!Manager.isTryingHero)
            foreach (var hero in Manager.dataPlayerCreated.listPlayerCreated)
                if (Read(hero.indexCreate).Find(note => IsDue(hero, note)) is { } note)
                {
                    Send(hero, note);
                    return;
                }
        EndTelling();
    }

    /// <summary>The arena's come in their order: each has the hero's numbers up to then.</summary>
    bool IsDue(DataCreatePlayerInfo hero, FightNote note) =>
        note.ticket != running.Value && note.server == Config.Instance.PvpServer && !refused.Contains((hero.indexCreate, note.arena is null));

    void EndTelling()
    {
        isTelling = false;
        var told = listeners;
        listeners = null;
        told?.Invoke(outcome);
    }

    void Send(DataCreatePlayerInfo hero, FightNote note)
    {
        if (note.arena is { } standing)
        {
            // The server may have refused the old name.
            standing.na = hero.dataPlayer!.namePVP;
            Line.SendEndBattle(standing, (status, _) => Hear(status), false, note.ticket);
        }
        else Line.ModuleLadder.UpdateWinLose(Json.Write(note.ladder), Hear, note.ticket, hero.indexCreate);

        void Hear(int status)
        {
            var isLost = (ErrorCode)status is ErrorCode.Time_Out or ErrorCode.Disconnect;
            if (isLost || hero.dataPlayer == Manager.currentDataPlayer) outcome = status;
            if (isLost)
            {
                EndTelling();
                return;
            }
            if (IsAnswer((ErrorCode)status, note)) StrikeOut(hero.indexCreate, note, status == ServerManager.Good);
            else refused.Add((hero.indexCreate, note.arena is null));
            TellNext();
        }
    }

    static void StrikeOut(int slot, FightNote note, bool counts)
    {
        var notes = Read(slot);
        notes.RemoveAll(other => other.ticket == note.ticket);
        Manager.InOneSave(() =>
        {
            Write(slot, notes);
            if (counts && note.arena is null) ServerModuleLadder.NoteFight(slot, note.ladder.did);
        });
    }

    /// <summary>Whether the server has judged the fight. The ladder's status of a repair means that its season is over.</summary>
    static bool IsAnswer(ErrorCode status, FightNote note) =>
        status is ErrorCode.Success or ErrorCode.Normal_Error or ErrorCode.Banned or ErrorCode.Server_User_Not_Exist
        || status == ErrorCode.Maintain && note.arena is null;
}
