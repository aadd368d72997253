namespace Tavro.Server;

/// <summary>A fight of which the server may not know yet.</summary>
public sealed class FightNote
{
    public string ticket = Ticket.Make();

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

    bool isTelling;
    Action<int>? listeners;

    static GameManager Manager => GameManager.Instance;

    ServerManager Line => Get<ServerManager>()!;

    // ---- noting ----

    /// <summary>The selected hero has fought in the arena.</summary>
    public static void NoteArena() => Add(new FightNote { arena = Manager.GetEndBattleData() });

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

    /// <summary>Tells of all that are noted, each hero's oldest first.</summary>
    /// <param name="then">Gets the last status, which is good if there was nothing to tell.</param>
    public void Tell(Action<int>? then = null)
    {
        listeners += then;
        if (!isTelling) TellNext(ServerManager.Good);
    }

    void TellNext(int status)
    {
        isTelling = false;
        if (!Manager.isTryingHero)
            foreach (var hero in Manager.dataPlayerCreated.listPlayerCreated)
                if (Read(hero.indexCreate).Find(static note => note.ticket != running.Value) is { } note)
                {
                    Send(hero, note);
                    return;
                }
        EndTelling(status);
    }

    void EndTelling(int status)
    {
        isTelling = false;
        var told = listeners;
        listeners = null;
        told?.Invoke(status);
    }

    void Send(DataCreatePlayerInfo hero, FightNote note)
    {
        isTelling = true;
        if (note.arena is { } standing)
        {
            // The server may have refused the old name.
            standing.na = hero.dataPlayer!.namePVP;
            Line.SendEndBattle(standing, (status, _) => Hear(status), false);
        }
        else Line.ModuleLadder.UpdateWinLose(Json.Write(note.ladder), Hear, note.ticket, hero.indexCreate);

        void Hear(int status)
        {
            if (!IsAnswer((ErrorCode)status, note))
            {
                EndTelling(status);
                return;
            }
            var notes = Read(hero.indexCreate);
            notes.RemoveAll(other => other.ticket == note.ticket);
            Manager.InOneSave(() =>
            {
                Write(hero.indexCreate, notes);
                if (status == ServerManager.Good && note.arena is null) ServerModuleLadder.NoteFight(hero.indexCreate, note.ladder.did);
            });
            TellNext(status);
        }
    }

    /// <summary>Whether the server has judged the fight. The ladder's status of a repair means that its season is over.</summary>
    static bool IsAnswer(ErrorCode status, FightNote note) =>
        status is ErrorCode.Success or ErrorCode.Normal_Error or ErrorCode.Banned or ErrorCode.Server_User_Not_Exist
        || status == ErrorCode.Maintain && note.arena is null;
}
