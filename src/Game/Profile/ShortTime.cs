namespace Tavro.Profile;

/// <summary>A <see cref="TimeInGame"/> in the cloud backup.</summary>
public sealed class ShortTimeInGame
{
    public int d;
    public int mo;
    public int y;
    public int mi;
    public int h;
    public int s;
}

/// <summary>A <see cref="TimeEvent"/> in the cloud backup.</summary>
public sealed class ShortTimeEvent
{
    public string ts = "";
    public string te = "";
}
