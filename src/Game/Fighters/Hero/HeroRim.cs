namespace Tavro.Fighters;

/// <summary>Light round the player's hero while others stand where he does: in a heap he would be lost.</summary>
public sealed class HeroRim : Rim
{
    const float Near = .9f, FadeSeconds = .15f;

    /// <summary>So far reach the limbs of a boss, and the necks of the Five-Throated. Beside him the light would seem to protect.</summary>
    const float AmongLimbs = 1.6f, AmongNecks = 3.5f;

    public PlayerController hero = null!;

    float shown;

    bool IsInHeap =>
        hero is { isPlaying: true, isEnemy: false } && ManagerModeBase.Instance is var mode && (IsAmong(mode.listEnemies) || IsAmong(mode.listPets));

    bool IsAmong(List<BaseCharacterController> fighters)
    {
        var x = hero.transformPosAnim.Position.X;
        foreach (var other in fighters)
            if (!other.isDead && Math.Abs(other.positionX - x) < ReachOf(other))
                return true;
        return false;
    }

    static float ReachOf(BaseCharacterController other) => other switch
    {
        Boss4Controller => AmongNecks,
        EnemyController { isBoss: true } => AmongLimbs,
        _ => Near,
    };

    protected override void OnLateFrame()
    {
        var step = Clock.Delta / FadeSeconds;
        shown = Math.Clamp(shown + (IsInHeap ? step : -step), 0, 1);
        Colour = Colour.WithAlpha(shown);
    }
}
