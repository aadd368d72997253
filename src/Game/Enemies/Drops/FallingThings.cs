namespace Tavro.Enemies;

/// <summary>Something that falls, bursts once, and goes back to its pool when the burst has been seen.</summary>
public abstract class FallingThing : Component
{
    const float LongestLife = 30;

    /// <summary>Its state "Effect" is the burst. It may show the whole thing too, in its first state.</summary>
    public FrameAnimator anim = null!;

    /// <summary>What shows the whole thing, if <see cref="anim"/> does not.</summary>
    public Drawable? meshRender;

    /// <summary>Switched on for the burst.</summary>
    public SceneObject? effect;

    public SoundClip? s_burst;

    /// <summary>The seconds of the burst, where <see cref="effect"/> outlasts the strip.</summary>
    public float secondsSeen;

    protected Body rigitBody = null!;

    public bool HasBurst { get; private set; }

    protected override void OnWake() => (rigitBody, anim) = (Get<Body>()!, anim ?? GetInChildren<FrameAnimator>(true)!);

    protected override void OnEnabled()
    {
        ShowBurst(false);
        CallLater(DestroyGameObject, LongestLife);
    }

    public void DestroyGameObject() => SmartPool.Instance.Despawn(Object);

    protected void Burst()
    {
        ShowBurst(true);
        rigitBody.Stop();
        Object.Rotation = Rotation.None;
        anim.Play("Effect");
        SoundManager.Instance.PlayAudioFile(s_burst);
        CallLater(DestroyGameObject, Math.Max(secondsSeen, anim.Animation?.Length ?? 0));
    }

    void ShowBurst(bool burst)
    {
        HasBurst = rigitBody.Kinematic = burst;
        Get<Collider>()!.Enabled = !burst;
        meshRender?.Enabled = !burst;
        effect?.Active = burst;
    }
}

/// <summary>One drop of an enemy's rain.</summary>
public sealed class ItemRainDrop : FallingThing
{
    const float Lowest = -1;

    /// <summary>Shown on the ground where it will come down, and stretched to last until it does.</summary>
    public FrameAnimation? mark;

    public Colour markColour = Colour.White;

    /// <summary>No wider than the danger, or the gaps in a row would not be seen.</summary>
    public float markSize = 1;

    [Live] public BaseCharacterController characterController = null!;

    /// <summary>Its drift, along its own axes.</summary>
    [Live] public Vector2 GoRoi;

    /// <summary>As one of several it deals its share of the caster's attack, as a skill.</summary>
    public void InitSkill(bool isUseDamgeChild, int totalChild)
    {
        var hitbox = GetInChildren<DamageController>(true)!;
        (hitbox.typePlayer, hitbox.characterController) = (TypeCharacter.Enemy, characterController);
        (hitbox.isChilds, hitbox.isSkill, hitbox.reduceDamge) = (isUseDamgeChild, isUseDamgeChild, totalChild);
    }

    public void SetPos(Vector3 position) => Position = position;

    public void SetPhysic(Vector2 rangePhysic)
    {
        GoRoi = rangePhysic;
        if (mark is not null) ShowMark(mark);
    }

    void ShowMark(FrameAnimation strip)
    {
        var (ground, drift) = (ManagerModeBase.Instance.groundY, Object.Rotation.Turn(GoRoi));
        var (height, gravity) = (Position.Y - ground, -Physics.Current.Gravity.Y * rigitBody.GravityScale);
        if (height <= 0 || gravity <= 0) return;
        var seconds = (drift.Y + MathF.Sqrt(drift.Y * drift.Y + 2 * gravity * height)) / gravity;
        var shown = OneShot.Show(strip, new Vector3(Position.X + drift.X * seconds, ground, Position.Z), size: markSize);
        (shown.Speed, shown.Colour) = (strip.Length / seconds, markColour);
    }

    protected override void OnFrame()
    {
        if (HasBurst) return;
        if (Position.Y < Lowest) Burst();
        else Object.MoveAlong(GoRoi.X * Clock.Delta, GoRoi.Y * Clock.Delta);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!HasBurst && contact.Tag is Tags.Ground or Tags.Player) Burst();
    }
}

/// <summary>A piece that is knocked out of an enemy. Where it lands, a child may hatch.</summary>
public sealed class VatRoiRaTuEnemy : FallingThing
{
    public float rotateXoay;
    public bool isSpawnEnemyChild;

    [Live] public EnemyController enemyControler = null!;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        rigitBody.Velocity = new Vector2(RandNumber.Random(-2f, 2f), RandNumber.Random(5f, 10f));
        rigitBody.AddTorque(rotateXoay);
    }

    /// <summary>It starts at its enemy's feet, so only the ground that it comes down on counts.</summary>
    protected override void OnContactBegin(Contact contact)
    {
        if (HasBurst || contact.Tag != Tags.Ground || rigitBody.Velocity.Y > 0) return;
        Burst();
        if (isSpawnEnemyChild && !ManagerModeBase.Instance.IsCalm) enemyControler.SpawnChildEnemy(Position);
    }
}
