namespace Tavro.Fighters;

/// <summary>At an event of its figure's animation, brings its object to where a bone has gone.</summary>
public sealed class SavePosSpine : Component
{
    public Skeleton? skeletonAnimation;

    /// <summary>An object that follows the bone.</summary>
    public SceneObject bone = null!;

    public string e_SavePos = "";

    [Live] public Action? finisSetPos;
    [Live] public Vector3 savePos;
    [Live] public bool isSavePos;

    protected override void OnEnabled() => (skeletonAnimation ??= Get<Skeleton>()!).EventReached += HandleEvent;

    protected override void OnDisabled() => skeletonAnimation!.EventReached -= HandleEvent;

    void HandleEvent(Playing state, string e)
    {
        if (e != e_SavePos) return;
        (savePos, isSavePos) = (bone.Position, true);
        StartRoutine(Settle());
    }

    public void HandleStart(Playing state) => OnSetAnim();

    /// <summary>For the beginning of another animation, which would take the figure back.</summary>
    public void OnSetAnim()
    {
        if (!isSavePos) return;
        isSavePos = false;
        StartRoutine(Settle());
    }

    IEnumerator<Wait> Settle()
    {
        yield return Wait.FrameEnd;
        Position = savePos;
        finisSetPos?.Invoke();
    }
}

/// <summary>Gives a figure what slow motion or a pause takes from it.</summary>
public sealed class SpineAnimationController : Component
{
    /// <summary>All of it, so that the figure runs in real time.</summary>
    public bool ignoreTimeScale;

    public Skeleton? skeletonA;

    protected override void OnFrame()
    {
        var timeScale = 1 - (float)Clock.Scale;
        (skeletonA ??= Get<Skeleton>())?.Advance(timeScale * (ignoreTimeScale ? Clock.RealDelta : Clock.Delta));
    }
}

/// <summary>One of a row of slots that play their clip one after another.</summary>
public sealed class AnimationSlotController : Component
{
    const float Gap = .1f;

    ClipPlayer anima = null!;
    Vector3 pos;

    protected override void OnWake() => (anima, pos) = (Get<ClipPlayer>()!, Object.Children[0].LocalPosition);

    // Its place in the row is asked for late, since a row is switched on before it is sorted.
    protected override void OnEnabled() => this.StartDelayMethod(Gap, () => CallLater(RunAnimation, Gap * Object.Index));

    protected override void OnDisabled() => Object.Children[0].LocalPosition = pos;

    public void RunAnimation() => anima.Replay();
}

/// <summary>Names the fighter whom the hit boxes of a skill's effect belong to.</summary>
public sealed class SkillAnimController : Component
{
    public TypeCharacter typeCharacter;
    public BaseCharacterController? characterController;
}
