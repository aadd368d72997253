namespace Tavro.ItemsUI;

/// <summary>Plays the chest of the opening window, and tells the window when to show what was in it.</summary>
public sealed class OpenChestAnimController : Component
{
    /// <summary>So much faster goes a chest that holds no news, and the rest of any for whoever has seen enough.</summary>
    const float Brisk = 2.5f, Haste = 6;

    public Skeleton figure = null!;

    /// <summary>Comes once the chest is open.</summary>
    public SceneObject continueLabel = null!;

    /// <summary>Shakes the scene when the lid flies open.</summary>
    public ClipPlayer shake = null!;

    /// <summary>The figure's look for each chest.</summary>
    public List<string> skinName = [];

    public string open = "", idle = "", open10 = "", idle10 = "";
    public string openEnd = "", itemSpawn = "", itemSpawn10 = "", playSound = "", burst = "";

    [Live] public bool openComplete = true;

    /// <summary>How fast the present chest is shown.</summary>
    [Live] public float speed = 1;

    string idle_current = "";
    double restsSince;

    public double SecondsAtRest => Clock.RealTime - restsSince;

    protected override void OnWake() => figure.EventReached += HandleEvent;

    protected override void OnDisabled() => Reset();

    public void Open(int id, bool isMulti, bool isNews)
    {
        continueLabel.Active = openComplete = false;
        idle_current = isMulti ? idle10 : idle;
        figure.Object.Active = true;
        figure.TimeScale = speed = isNews ? 1 : Brisk;
        figure.Reset();
        figure.Look = skinName[id];
        figure.Play(0, isMulti ? open10 : open);
    }

    public void Hurry()
    {
        if (!openComplete) figure.TimeScale = speed = Haste;
    }

    public void HandleEvent(Playing playing, string name)
    {
        if (name == openEnd) Idle();
        else if (name == itemSpawn || name == itemSpawn10) SpawnItem();
        else if (name == playSound) PlaySound();
        else if (name == burst) shake.Replay();
    }

    public void Idle()
    {
        continueLabel.Active = openComplete = true;
        restsSince = Clock.RealTime;
        figure.TimeScale = 1;
        figure.Play(0, idle_current, true);
    }

    public void SpawnItem() => GetInParents<ControlUIOpenChest>()!.SpawnChest();

    public void PlaySound() => SoundManager.Instance.PlayAudioSE(TypeSoundSE.OpenChest);

    /// <summary>The figure goes rather than its animation: the bare drawing shows all its effects at once.</summary>
    public void Reset()
    {
        figure.Object.Active = false;
        openComplete = true;
    }
}
