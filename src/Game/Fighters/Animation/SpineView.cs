/*
 * Holds the animation names a fighter's template gives, and hands a playback speed on to its
 * skeleton.
 */
namespace Tavro.Fighters;

/// <summary>The names of a fighter's animations, as its template gives them.</summary>
public interface ISpineView
{
    float Speed { set; }
}

public class SpineView : Component, ISpineView
{
    public string a_idle = "idle";
    public string a_run = "run";
    public string a_die = "die";
    public string e_equake = "quake";

    Skeleton? _skeleton;

    public float Speed
    {
        set
        {
            // Looked up at the first set and then kept; a failed search is logged and repeated at
            // the next set.
            if ((_skeleton ??= GetInChildren<Skeleton>()) is { } skeleton) skeleton.TimeScale = value;
            else LogError();
        }
    }

    static void LogError() => Log.Error("Skeleton Cant be null");
}
