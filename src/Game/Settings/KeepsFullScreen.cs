namespace Tavro.Settings;

/// <summary>Full screen lasts until the player leaves it, by the settings or by F11, and comes back with the next start.</summary>
public sealed class KeepsFullScreen : Component
{
    const string Key = "FullScreen";

    bool saved;

    protected override void OnWake()
    {
        saved = Preferences.GetInt(Key) == UtilityGame.TRUE;
        Host.FullScreen |= saved;
    }

    protected override void OnFrame()
    {
        if (saved == Host.FullScreen) return;
        saved = Host.FullScreen;
        Preferences.SetInt(Key, saved ? UtilityGame.TRUE : 0);
    }
}
