namespace Tavro.Menu;

/// <summary>A lesson that is given once; its object's name is what it is remembered by.</summary>
public class TutorialController : Component
{
    /// <summary>It has begun.</summary>
    [Live] public bool isPlaying;

    string Key => Object.Name.ToLowerInvariant().Replace(' ', '_');

    [Live]
    public virtual bool IsComplete
    {
        get => Preferences.GetInt(Key) == 1;
        set => Preferences.SetInt(Key, value ? 1 : 0);
    }

    public void Active() => Object.Active = true;
}
