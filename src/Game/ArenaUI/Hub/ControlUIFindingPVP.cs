/*
 * Moves the gate on one skeleton track and loops its waiting animation on another. OnCloseGate and
 * OnOpenGate start a movement; when it completes, OnCompleted clears that track and runs the
 * callback its caller has set. In between, OnFindingGate or OnReadyForBattle shows words with
 * running dots, which OnOpenGate takes away again.
 */
namespace Tavro.ArenaUI;

/// <summary>The gate that hides every change of view in the arena's window. The music is low while it is shut.</summary>
public sealed class ControlUIFindingPVP : Component
{
    const int WaitingTrack = 0, MovingTrack = 1, MostDots = 3;
    const float DotSeconds = .3f;

    /// <summary>As wide as a dot: where one is missing, the centred words stand still.</summary>
    const char NoDot = '\u2008';

    public Skeleton skeletonAnimation = null!;
    public Label searchingEnemy = null!;
    public string a_open = "open", a_close = "close", a_finding = "finding", e_Cong = "gate", e_Kiem = "sword";

    /// <summary>Each runs once.</summary>
    [Live] public Action? eventAnimFinishCloseGate, eventAnimFinishOpenGate;

    protected override void OnWake()
    {
        skeletonAnimation.AnimationCompleted += OnCompleted;
        skeletonAnimation.EventReached += OnEvent;
    }

    protected override void OnEnabled() => DisableLabel();

    public void OnCloseGate()
    {
        Move(a_close);
        SoundManager.Instance.SetMinVolume();
    }

    public void OnOpenGate()
    {
        Move(a_open);
        DisableLabel();
        SoundManager.Instance.PlayAudioSE(TypeSoundSE.PVPOpenGate);
    }

    void Move(string animation)
    {
        skeletonAnimation.Reset();
        skeletonAnimation.Play(MovingTrack, animation);
    }

    public void OnFindingGate() => StayShut(true);

    public void OnReadyForBattle() => StayShut(false);

    void StayShut(bool isSearching)
    {
        skeletonAnimation.Play(WaitingTrack, a_finding, true);
        EnableLabel(isSearching);
    }

    public void EnableLabel(bool isSearching)
    {
        searchingEnemy.Object.Active = true;
        // Restarting by name keeps a single loop writing to the label when the words change.
        RestartRoutine(nameof(Dots), Dots(isSearching ? UtilityGame.SearchingEnemy : Localize.GetLocalizedString("ready_for_battle")));
    }

    public void DisableLabel()
    {
        StopRoutines();
        searchingEnemy.Object.Active = false;
    }

    /// <summary>
    /// Never ends by itself; DisableLabel has to stop it.
    /// </summary>
    IEnumerator<Wait> Dots(string words)
    {
        for (var countLable = 0; ; countLable++)
        {
            // The count modulo 4 gives 0, 1, 2, 3 dots and then 0 again; with one dot, two blanks
            // follow, so three characters are always added.
            searchingEnemy.Text = words + new string('.', countLable % (MostDots + 1)).PadRight(MostDots, NoDot);
            yield return Wait.RealSeconds(DotSeconds);
        }
    }

    void OnCompleted(Playing entry)
    {
        // Only a finished movement may run the callbacks, not the waiting loop.
        if (entry.Track != MovingTrack) return;
        skeletonAnimation.Clear(MovingTrack, 0);
        // Any other name on this track counts as opening.
        if (entry.Name == a_close) RunOnce(ref eventAnimFinishCloseGate);
        else
        {
            RunOnce(ref eventAnimFinishOpenGate);
            SoundManager.Instance.SetCurrentVolume();
        }
    }

    static void RunOnce(ref Action? callback)
    {
        var run = callback;
        // Emptied before the call, so that a callback set while this one runs is kept for the next
        // movement.
        callback = null;
        run?.Invoke();
    }

    void OnEvent(Playing entry, string name)
    {
        if (name == e_Cong) SoundManager.Instance.PlayAudioSE(TypeSoundSE.PVPOpenGate);
        else if (name == e_Kiem) SoundManager.Instance.PlayAudioSE(TypeSoundSE.PVPKiemDat);
    }
}
