namespace Tavro.Engine;

/// <summary>What a world will show soon. The renderer gets a little of it ready with each picture, and keeps it; without one, nothing happens.</summary>
sealed class Wishes
{
    static readonly WorldSlot<Wishes> current = new(static () => new Wishes());

    readonly HashSet<GlyphKin> known = [];

    public static Wishes Current
    {
        get => current.Value;
        set => current.Value = value;
    }

    /// <summary>Pictures, not pages: those are numbered anew with another size of the window.</summary>
    public List<(SpriteImage Picture, bool AtOnce)> Pictures { get; } = [];

    /// <summary>How many of the pictures the renderer has seen to.</summary>
    public int Ordered { get; set; }

    /// <summary>Each with the width of its edge, as a share of its size.</summary>
    public Queue<(TextFace Face, ushort Id, float Edge)> Glyphs { get; } = [];

    /// <summary>A renderer has looked at them: this world is being watched.</summary>
    public bool AreHeard { get; set; }

    /// <summary>The next picture waits for all of them.</summary>
    public bool AreDue { get; set; }

    /// <summary>The scene that they were made for is there, and draws what it begins with.</summary>
    public bool AreOfThisScene { get; set; }

    /// <summary>Much was left behind, and is cleared away before the next picture.</summary>
    public bool HaveLitter { get; set; }

    public void AddGlyph(TextFace face, ushort id, float edge)
    {
        if (known.Add(new GlyphKin(face.Id, id, edge > 0))) Glyphs.Enqueue((face, id, edge));
    }
}
