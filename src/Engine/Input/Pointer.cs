using System.Numerics;

namespace Tavro.Engine;

/// <summary>The mouse, or a finger for as long as it touches the screen.</summary>
public sealed class Pointer
{
    /// <summary>The mouse's <see cref="Id"/>; fingers have others.</summary>
    public const int Mouse = 0;

    internal long ChangedIn = -1;

    internal Pointer(int id) => Id = id;

    public int Id { get; }

    /// <summary>In pixels of the screen, y down, as <see cref="Camera.ToWorld"/> takes it.</summary>
    public Vector2 Position { get; internal set; }

    /// <summary>How far it has moved in this frame.</summary>
    public Vector2 Moved { get; internal set; }

    public bool Held { get; internal set; }

    /// <summary>Held since this frame.</summary>
    public bool Pressed { get; internal set; }

    /// <summary>Held until this frame.</summary>
    public bool Released { get; internal set; }
}
