namespace Tavro.Windows;

/// <summary>A bubble beside something that has come into sight for the first time. While another one is read, it waits for the next time.</summary>
public sealed class ToldOnce : Component
{
    /// <summary>Whoever goes on before that has not read it, and is told again.</summary>
    const float SecondsToRead = 3;

    static readonly WorldSlot<ToldOnce?> speaking = new();

    public string key = "";
    public float seconds = 8;

    public void Tell()
    {
        if (speaking.Value.IfAlive() is { Object.Active: true } || Preferences.HasKey(key)) return;
        speaking.Value = this;
        Object.Active = true;
        CallLater(Learn, SecondsToRead);
        CallLater(Hide, seconds);
    }

    void Learn() => Preferences.SetInt(key, 1);

    public void Hide() => Object.Active = false;
}
