namespace Tavro.BattleUI;

/// <summary>A bubble beside a part of the HUD that has come into sight for the first time.</summary>
public sealed class ToldOnce : Component
{
    public string key = "";
    public float seconds = 8;

    public void Tell()
    {
        if (Preferences.HasKey(key)) return;
        Preferences.SetInt(key, 1);
        Object.Active = true;
        CallLater(Hide, seconds);
    }

    public void Hide() => Object.Active = false;
}
