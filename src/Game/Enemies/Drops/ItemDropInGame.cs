namespace Tavro.Enemies;

/// <summary>A boss's gift: it falls, bobs above the ground, and goes when the hero takes it or its time is up.</summary>
public sealed class ItemDropInGame : Component
{
    const float gravity = 3, deltaIdle = .2f, w = 3, RestHeight = .5f;

    /// <summary>What it grants. Without this it cannot be taken.</summary>
    [Live] public Action<Collider>? onTriggerPlayer;

    public void SetTimeDeActive(float time)
    {
        StopRoutines();
        this.StartDelayMethod(time, Leave);
        StartRoutine(Move(ManagerMapBase.Instance.posStartPlayer.Position.Y + RestHeight));
    }

    IEnumerator<Wait> Move(float pointIdle)
    {
        for (var velocity = 0f; Position.Y > pointIdle;)
        {
            velocity -= gravity * Clock.Delta;
            var frames = Clock.Delta * Clock.StepsPerSecond; // Its speed is counted in frames, which slow motion shortens.
            Position = Position with { Y = Math.Max(pointIdle, Position.Y + velocity * frames) };
            yield return Wait.FrameEnd;
        }
        for (var seconds = 0f; ; seconds += Clock.Delta)
        {
            Position = Position with { Y = pointIdle + deltaIdle * MathF.Sin(w * seconds) };
            yield return Wait.FrameEnd;
        }
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.Tag != Tags.Player || onTriggerPlayer is null) return;
        onTriggerPlayer(contact.Other);
        Leave();
    }

    void Leave() => SmartPool.Instance.Despawn(Object);
}
