namespace Tavro.Fighters;

/// <summary>Data behind a fighter's animations. No fighter has any.</summary>
public interface ISpineModel;

public abstract class BaseSpineController(ISpineModel? model, ISpineView? view)
{
    public ISpineModel? model { get; } = model;
    public ISpineView? view { get; } = view;

    public abstract void Idle();
    public abstract void Run();
    public abstract void SetAnimIdle();
    public abstract void SetAnimRun();
    public abstract bool IsAnimIdle();
    public abstract bool IsAnimRun();
}

/// <summary>Plays a fighter's animations, and tells the fighter what their ends and events mean. Track 0 is standing and running.</summary>
public abstract class SpineController : BaseSpineController
{
    protected SpineController(BaseCharacterController control, ISpineModel? model, ISpineView? view) : base(model, view)
    {
        this.control = control;
        skeletonAnimation = control.skeletonAnimation;
        skeletonAnimation.AnimationCompleted += EndAnimation;
        skeletonAnimation.EventReached += HandleEvent;
    }

    public BaseCharacterController control { get; }
    public Skeleton skeletonAnimation { get; }

    public static SpineController? GetInstance(BaseCharacterController control) => control.typePlayer switch
    {
        TypeCharacter.Actor => PlayerSpineController.GetPlayer(control),
        TypeCharacter.Enemy => EnemySpineController.GetEnemy(control),
        TypeCharacter.Pet => PetSpineController.GetPet(control),
        _ => null,
    };

    public virtual void Init() { }

    /// <summary>An animation was played to its end; a looping one tells it of each turn.</summary>
    public abstract void EndAnimation(Playing state);

    public abstract void HandleEvent(Playing state, string e);

    public string GetCurrentAnimation() => skeletonAnimation.On(0)?.Name ?? "";

    public bool CheckAnimation(string name) => GetCurrentAnimation() == name;

    public void ClearTrack(int track) => skeletonAnimation.Clear(track);

    public void ClearTracks() => skeletonAnimation.Clear();

    /// <summary>Lets the lower tracks be seen again, unless the animation loops, has a follower or has been replaced meanwhile.</summary>
    public void ClearIfOver(Playing state)
    {
        if (!state.Loops && state.Next is null && skeletonAnimation.On(state.Track) == state) ClearTrack(state.Track);
    }

    public Playing SetAnimation(int track, string nameAnim, bool isLoop) => skeletonAnimation.Play(track, nameAnim, isLoop);

    public Playing AddAnimation(int trackIndex, string animationName, bool loop, float delay) =>
        skeletonAnimation.Queue(trackIndex, animationName, loop, delay);

    public override void Idle()
    {
        if (!IsAnimIdle()) SetAnimIdle();
    }

    public override void Run()
    {
        if (!IsAnimRun()) SetAnimRun();
    }

    public override void SetAnimIdle()
    {
        control.typeMoveChar = TypeMove.Idle;
        SetAnimation(0, control.a_idle, true);
    }

    public override void SetAnimRun()
    {
        control.typeMoveChar = TypeMove.Run;
        SetAnimation(0, control.a_run, true);
    }

    public override bool IsAnimIdle() => CheckAnimation(control.a_idle);

    public override bool IsAnimRun() => CheckAnimation(control.a_run) && control.a_run != "jump_start";
}
