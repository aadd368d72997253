using System.Globalization;
using System.Text;

namespace Tavro.Engine;

/// <summary>A line that the player writes. Its text is shown as it is, without markup.</summary>
public sealed class TextField : Component, IPressTarget
{
    const int BlinkFrames = 32;

    /// <summary>What one half of a rare character is read as.</summary>
    const int Unpaired = 0xfffd;

    static readonly WorldSlot<TextField?> focused = new();

    string text = "";
    char? firstHalf;
    int caret;
    int frames;
    bool isProposed;

    public Label? Label { get; set; }

    /// <summary>Shown while nothing is written.</summary>
    public Label? Hint { get; set; }

    /// <summary>A thin sprite that stands where the next character goes.</summary>
    public Sprite? Caret { get; set; }

    /// <summary>Lies behind what is proposed while the player is here, as behind any text that the next letter replaces.</summary>
    public Sprite? Marking { get; set; }

    /// <summary>Shown while the player writes here.</summary>
    public SceneObject? Edge { get; set; }

    public int MostCharacters { get; set; } = 16;

    /// <summary>Characters that are not taken.</summary>
    public string Refused { get; set; } = "";

    public Signal OnChange { get; set; } = new();
    public Signal OnSubmit { get; set; } = new();

    public string Text
    {
        get => text;
        set
        {
            value = Clean(value);
            isProposed = false;
            if (value == text) return;
            caret = caret == text.Length ? value.Length : Math.Min(caret, value.Length);
            text = value;
            Show();
            OnChange.Invoke();
        }
    }

    /// <summary>Fills in what the player may keep: it is marked while they are here, and the first letter that they type takes its place.</summary>
    public void Propose(string proposal)
    {
        Text = proposal;
        isProposed = true;
        Show();
    }

    /// <summary>Nothing that was written can be seen.</summary>
    public bool IsBlank => text.EnumerateRunes().All(static sign => Rune.IsWhiteSpace(sign) || IsUnseen(sign) || ShapesOthers(sign));

    public bool Focused => focused.Value == this;

    /// <summary>The whole text gives way to the next letter.</summary>
    bool IsMarked => isProposed && Focused && text.Length > 0;

    public static TextField? Current => focused.Value;

    protected internal override void OnEnabled()
    {
        if (Label.Alive()) Label.Markup = false;
        Show();
    }

    protected internal override void OnDisabled() => Leave();

    public void Focus()
    {
        if (Focused) return;
        focused.Value?.Leave();
        focused.Value = this;
        caret = text.Length;
        frames = 0;
        var input = Input.Current;
        input.Writing = true;
        input.Typed += Type;
        input.KeyRepeated += Edit;
        input.PointerPressed += LeaveWhenPressedElsewhere;
        Show();
    }

    public void Leave()
    {
        if (!Focused) return;
        focused.Value = null;
        var input = Input.Current;
        input.Writing = false;
        input.Typed -= Type;
        input.KeyRepeated -= Edit;
        input.PointerPressed -= LeaveWhenPressedElsewhere;
        Show();
    }

    void LeaveWhenPressedElsewhere(Pointer pointer)
    {
        if (Pointing.Current?.Find<IPressTarget>(pointer.Position, out _)?.Object != Object) Leave();
    }

    public void PressBegins(Press press)
    {
        Focus();
        frames = 0;
        if (Label.Alive()) caret = Math.Clamp(Label.Layout.CharacterAt(Label.Object.ToLocal(press.Place)), 0, text.Length);
        Show();
    }

    public void PressEnds(Press press, bool counts) { }

    void Type(char character)
    {
        frames = 0;
        // A rare character comes in two halves, and is taken whole or not at all.
        var whole = char.IsLowSurrogate(character) && firstHalf is { } half ? $"{half}{character}" : character.ToString();
        firstHalf = char.IsHighSurrogate(character) ? character : null;
        if (whole.Length == 1 && char.IsSurrogate(character)) return;
        if (isProposed) Text = "";
        if (text.Length + whole.Length > MostCharacters) return;
        var before = text.Length;
        var place = caret;
        Text = text.Insert(place, whole);
        if (text.Length > before) caret = place + whole.Length;
        Show();
    }

    void Edit(Key key)
    {
        frames = 0;
        var wasMarked = isProposed;
        isProposed &= key is not (Key.Backspace or Key.Delete or Key.Left or Key.Right or Key.Home or Key.End);
        switch (key)
        {
            case Key.Backspace or Key.Delete when wasMarked: Text = ""; break;
            case Key.Backspace when caret > 0:
                var start = StepFrom(caret, -1);
                var left = text.Remove(start, caret - start);
                caret = start;
                Text = left;
                break;
            case Key.Delete when caret < text.Length: Text = text.Remove(caret, StepFrom(caret, 1) - caret); break;
            case Key.Left: caret = StepFrom(caret, -1); break;
            case Key.Right: caret = StepFrom(caret, 1); break;
            case Key.Home: caret = 0; break;
            case Key.End: caret = text.Length; break;
            case Key.V when IsHeld(Key.LeftControl, Key.RightControl) && !IsHeld(Key.LeftAlt, Key.RightAlt) || IsHeld(Key.LeftWindows, Key.RightWindows):
            case Key.Insert when IsHeld(Key.LeftShift, Key.RightShift):
                Paste();
                break;
            case Key.Enter:
                Leave();
                OnSubmit.Invoke();
                break;
        }
        Show();
    }

    static bool IsHeld(Key left, Key right) => Input.Current.IsHeld(left) || Input.Current.IsHeld(right);

    /// <summary>As if it were typed, without the blanks that a copied word tends to bring along.</summary>
    void Paste()
    {
        foreach (var character in Device.Clipboard?.Invoke().Trim() ?? "")
        {
            if (text.Length >= MostCharacters) return;
            Type(character);
        }
    }

    /// <summary>The two halves of a rare character are never parted.</summary>
    int StepFrom(int place, int way)
    {
        place = Math.Clamp(place + way, 0, text.Length);
        return place > 0 && place < text.Length && char.IsLowSurrogate(text[place]) ? place + way : place;
    }

    string Clean(string value)
    {
        var kept = string.Concat(value.EnumerateRunes().Where(sign => !IsUnseen(sign) && !Refused.Contains(sign.ToString())));
        if (kept.Length <= MostCharacters) return kept;
        return kept[..(char.IsHighSurrogate(kept[MostCharacters - 1]) ? MostCharacters - 1 : MostCharacters)];
    }

    /// <summary>
    /// Web pages hide such signs in what is copied from them, and a code would be wrong for no reason that anybody sees. Others are letters
    /// by their kind and only fill a place.
    /// </summary>
    static bool IsUnseen(Rune sign) =>
        Rune.IsControl(sign) || Rune.GetUnicodeCategory(sign) == UnicodeCategory.Format && !ShapesOthers(sign)
        || sign.Value is 0x034f or 0x115f or 0x1160 or 0x17b4 or 0x17b5 or 0x2800 or 0x3164 or 0xffa0 or Unpaired;

    /// <summary>Joiners and selectors: some scripts and most pictures need them, but by themselves they show nothing.</summary>
    static bool ShapesOthers(Rune sign) =>
        sign.Value is 0x200c or 0x200d or (>= 0x180b and <= 0x180f) or (>= 0xfe00 and <= 0xfe0f) or (>= 0xe0020 and <= 0xe007f) or (>= 0xe0100 and <= 0xe01ef);

    protected internal override void OnFrame()
    {
        if (Focused && ++frames % BlinkFrames == 0) Show();
    }

    void Show()
    {
        if (Label.Alive()) Label.Text = text;
        if (Hint.Alive()) Hint.Object.Active = text.Length == 0;
        if (Edge.Alive()) Edge.Active = Focused;
        ShowMarking();
        if (!Caret.Alive()) return;
        Caret.Object.Active = Focused && !IsMarked && frames / BlinkFrames % 2 == 0;
        if (!Focused || !Label.Alive()) return;
        Caret.Object.LocalPosition = Caret.Object.LocalPosition with { X = PlaceOf(caret) };
    }

    float PlaceOf(int character) => Label!.Layout.PlaceOf(character).Low.X + Label.Object.LocalPosition.X;

    void ShowMarking()
    {
        if (!Marking.Alive()) return;
        Marking.Object.Active = IsMarked;
        if (!IsMarked || !Label.Alive()) return;
        var (left, right) = (PlaceOf(0), PlaceOf(text.Length));
        Marking.Object.LocalPosition = Marking.Object.LocalPosition with { X = (left + right) / 2 };
        Marking.Size = Marking.Size with { X = right - left };
    }
}
