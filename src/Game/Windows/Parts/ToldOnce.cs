namespace Tavro.Windows;

/// <summary>A bubble beside something that has come into sight for the first time. While another one is read, it waits for the next time.</summary>
public sealed class ToldOnce : Component
{
    static readonly WorldSlot<ToldOnce?> speaking = new();

    public string key = "";
    public float seconds = 8;

    public void Tell()
    {
        if (speaking.Value.IfAlive() is { Object.Active: true } || Preferences.HasKey(key)) return;
        speaking.Value = this;
        Preferences.SetInt(key, 1);
        Object.Active = true;
        CallLater(Hide, seconds);
    }

    public void Hide() => Object.Active = false;
}
