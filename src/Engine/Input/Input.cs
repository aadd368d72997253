using System.Numerics;

namespace Tavro.Engine;

/// <summary>
/// What the player's hands do. A window, a test or a script reports it; it takes effect at the start of the next
/// frame, before anything else runs. A tap that is over sooner than a frame still lasts one.
/// </summary>
public sealed partial class Input
{
    const int KeyCount = 258;
    const int RepeatAfter = 27, RepeatEvery = 3;

    static readonly WorldSlot<Input> running = new(static () => new Input(World.Current.Clock));

    readonly Clock clock;
    readonly List<Report> reports = [];
    readonly List<Pointer> pointers = [];
    readonly bool[] held = new bool[KeyCount];
    readonly long[] changedIn = new long[KeyCount];
    Key lastKey;
    int heldFor;

    enum Kind { Press, Move, Release, Wheel, KeyDown, KeyUp, Character, ReleaseAll }

    readonly record struct Report(Kind Kind, int Number, Vector2 Place = default);

    Input(Clock clock)
    {
        this.clock = clock;
        Array.Fill(changedIn, -1);
        World.Current.FrameBegan += BeginFrame;
    }

    public static Input Current => running.Value;

    // ---- reporting ----

    public void Press(Vector2 place, int pointer = Pointer.Mouse) => reports.Add(new Report(Kind.Press, pointer, place));

    public void Move(Vector2 place, int pointer = Pointer.Mouse) => reports.Add(new Report(Kind.Move, pointer, place));

    public void Release(int pointer = Pointer.Mouse) => reports.Add(new Report(Kind.Release, pointer));

    /// <summary>Notches of the mouse wheel; up, away from the player, is positive.</summary>
    public void TurnWheel(float notches) => reports.Add(new Report(Kind.Wheel, 0, new Vector2(0, notches)));

    public void Press(Key key) => reports.Add(new Report(Kind.KeyDown, (int)key));

    public void Release(Key key) => reports.Add(new Report(Kind.KeyUp, (int)key));

    public void Type(ReadOnlySpan<char> text)
    {
        foreach (var character in text) reports.Add(new Report(Kind.Character, character));
    }

    /// <summary>Lets go of everything, as when the window loses the player's attention and would never hear the end.</summary>
    public void ReleaseAll() => reports.Add(new Report(Kind.ReleaseAll, 0));

    // ---- reading ----

    /// <summary>The mouse, once it has moved, and all fingers on the screen; a lifted finger stays for the frame of its release.</summary>
    public IReadOnlyList<Pointer> Pointers => pointers;

    /// <summary>Notches that the wheel has turned in this frame.</summary>
    public float Wheel { get; private set; }

    public bool IsHeld(Key key) => held[(int)key];

    public bool IsPressed(Key key) => held[(int)key] && changedIn[(int)key] == clock.Frame;

    public event Action<Pointer>? PointerPressed;
    public event Action<Pointer>? PointerMoved;
    public event Action<Pointer>? PointerReleased;
    public event Action<float>? WheelTurned;

    /// <summary>A key goes down; it comes once, whoever else has seen it.</summary>
    public event Action<Key>? KeyPressed;

    /// <summary>A key goes down or has been held so long that it repeats: for moving and deleting in a text.</summary>
    public event Action<Key>? KeyRepeated;

    /// <summary>A character was typed; no control characters.</summary>
    public event Action<char>? Typed;

    // ---- the frame ----

    void BeginFrame()
    {
        Wheel = 0;
        pointers.RemoveAll(static pointer => pointer is { Held: false } and not { Id: Pointer.Mouse });
        foreach (var pointer in pointers)
        {
            pointer.Moved = default;
            pointer.Pressed = pointer.Released = false;
        }
        var taken = 0;
        while (taken < reports.Count && CanTake(reports[taken])) Take(reports[taken++]);
        reports.RemoveRange(0, taken);
        if (IsHeld(lastKey) && ++heldFor >= RepeatAfter && (heldFor - RepeatAfter) % RepeatEvery == 0) Failures.TellAll(KeyRepeated, lastKey);
        UpdateActions();
    }

    /// <summary>A second change of the same button waits for the next frame, and what came after it does, too.</summary>
    bool CanTake(Report report) => report.Kind switch
    {
        Kind.Press or Kind.Release => Find(report.Number)?.ChangedIn != clock.Frame,
        Kind.KeyDown or Kind.KeyUp => changedIn[report.Number] != clock.Frame || held[report.Number] == (report.Kind == Kind.KeyDown),
        Kind.ReleaseAll => !changedIn.Contains(clock.Frame) && !pointers.Exists(pointer => pointer.ChangedIn == clock.Frame),
        _ => true,
    };

    Pointer? Find(int id)
    {
        foreach (var pointer in pointers)
            if (pointer.Id == id)
                return pointer;
        return null;
    }

    void Take(Report report)
    {
        switch (report.Kind)
        {
            case Kind.Press or Kind.Move or Kind.Release:
                TakePointer(report);
                break;
            case Kind.Wheel:
                Wheel += report.Place.Y;
                Failures.TellAll(WheelTurned, report.Place.Y);
                break;
            case Kind.Character:
                if (!char.IsControl((char)report.Number)) Failures.TellAll(Typed, (char)report.Number);
                break;
            case Kind.ReleaseAll:
                for (var key = 0; key < KeyCount; key++) TakeKey((Key)key, false);
                for (var i = 0; i < pointers.Count; i++) TakePointer(new Report(Kind.Release, pointers[i].Id));
                break;
            default:
                TakeKey((Key)report.Number, report.Kind == Kind.KeyDown);
                break;
        }
    }

    void TakePointer(Report report)
    {
        var pointer = Find(report.Number);
        if (pointer is null)
        {
            if (report.Kind == Kind.Release) return;
            pointers.Add(pointer = new Pointer(report.Number) { Position = report.Place });
        }
        if (report.Kind != Kind.Release && pointer.Position != report.Place)
        {
            pointer.Moved += report.Place - pointer.Position;
            pointer.Position = report.Place;
            Failures.TellAll(PointerMoved, pointer);
        }
        var hold = report.Kind switch { Kind.Press => true, Kind.Release => false, _ => pointer.Held };
        if (hold == pointer.Held) return;
        pointer.Held = hold;
        pointer.ChangedIn = clock.Frame;
        (pointer.Pressed, pointer.Released) = (hold, !hold);
        Failures.TellAll(hold ? PointerPressed : PointerReleased, pointer);
    }

    void TakeKey(Key key, bool down)
    {
        if (held[(int)key] == down) return;
        held[(int)key] = down;
        changedIn[(int)key] = clock.Frame;
        if (!down) return;
        lastKey = key;
        heldFor = 0;
        Failures.TellAll(KeyPressed, key);
        Failures.TellAll(KeyRepeated, key);
    }
}
