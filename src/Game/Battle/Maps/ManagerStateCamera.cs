namespace Tavro.Battle;

/// <summary>The battle's camera, and the two gates between which the fight takes place.</summary>
public sealed class ManagerStateCamera : Component
{
    /// <summary>How much is seen beyond a gate: the gate itself.</summary>
    const float BeyondGate = 1.4f;

    const float GlideSeconds = .8f, HalfFighter = .4f;
    const float Nearness = 1.16f, ComeSeconds = .5f;

    static readonly Vector2 aboveFeet = new(0, 1.39f);
    static readonly WorldSlot<ManagerStateCamera?> running = new();

    [Live] public float posLeftGate, posRightGate;

    CameraFollow follow = null!;
    CameraShake shake = null!;
    SceneObject? watched;
    bool isNear;

    /// <summary>Null outside a battle.</summary>
    public static ManagerStateCamera Instance => running.Value.IfAlive()!;

    protected override void OnWake()
    {
        (running.Value, follow, shake) = (this, Get<CameraFollow>()!, Get<CameraShake>()!);
        Get<Camera>()!.Mask = ~Layers.Mask(GameLayers.Interface);
    }

    public void UpdatePosGate(float leftGate, float rightGate)
    {
        (AIBase.leftBox, AIBase.rightBox) = (posLeftGate, posRightGate) = (leftGate, rightGate);
        (follow.LeftLimit, follow.RightLimit) = (leftGate - BeyondGate, rightGate + BeyondGate);
        follow.Glide(GlideSeconds);
    }

    /// <summary>Lets the view go on past the right gate.</summary>
    public void KeepBounderToNext()
    {
        follow.RightLimit = null;
        follow.Glide(GlideSeconds);
    }

    /// <summary>1 beyond the right gate, -1 beyond the left one.</summary>
    public int IsOutOfGate(float x) => x > posRightGate ? 1 : x < posLeftGate ? -1 : 0;

    public void SetPlayerTarget() => SetTarget(ManagerModeBase.Instance.mTransform);

    /// <summary>An arena fits the screen, so there it follows nothing.</summary>
    public void SetTarget(SceneObject target)
    {
        follow.Offset = aboveFeet;
        if (ModeManager.Instance.IsDuel) follow.Follow();
        else follow.Follow(watched ?? target);
    }

    /// <summary>Looks at this whatever the hero does; null gives the camera back to the hero.</summary>
    public void Watch(SceneObject? sight)
    {
        watched = sight;
        SetPlayerTarget();
        follow.Glide(GlideSeconds);
    }

    /// <summary>For a camera that follows nothing: steps back until both gates are in sight. The lower edge stays, and the ground with it.</summary>
    /// <returns>How many times higher it sees above the ground than scenery is drawn for.</returns>
    public float ShowBothGates()
    {
        var (low, high) = (follow.LowLimit!.Value, follow.HighLimit!.Value);
        var height = Math.Max(high - low, (posRightGate - posLeftGate + 2 * HalfFighter) / Screen.Aspect);
        follow.Zoom = (high - low) / height;
        Position = Position with { Y = low + height / 2 };
        return (low + height) / high;
    }

    /// <summary>For the last blow. An arena is always seen whole.</summary>
    public void ComeNear(bool near)
    {
        if (near == isNear || ModeManager.Instance.IsDuel) return;
        isNear = near;
        follow.ZoomTo(near ? Nearness : 1, near ? ComeSeconds : GlideSeconds).Ease(Easing.InOutSine).InRealTime();
    }

    /// <summary>A quake.</summary>
    public void Shake()
    {
        shake.Shake(0);
        ManagerMapBase.Instance.DaRung();
    }

    /// <summary>A hard blow.</summary>
    public void AttackShake() => shake.Shake(1);
}
