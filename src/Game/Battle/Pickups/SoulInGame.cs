/*
 * Lets a soul grow, rise and wait in the air until a player touches it or its time runs out.
 * ThrowSoul plans it all; Touch grants the worth, and both ends go through Disappear, which plays
 * the last animation before the despawn.
 */
namespace Tavro.Battle;

/// <summary>A soul, which floats up to where the hero must jump for it.</summary>
public sealed class SoulInGame : Pickup
{
    const float Locked = .4f, Grows = .2f, Rises = .5f, Dies = .4f;

    public Skeleton skeletonAnimation = null!;
    public SceneObject textSoul = null!;
    public int timeDestroy = 6;
    public string appearName = "appear", idleName = "idle", disappearName = "die";

    static readonly WorldSlot<int> afloat = new();

    [Live] public int valueSoul;

    /// <summary>What covers the sky gives way meanwhile.</summary>
    public static bool IsAnyAfloat => afloat.Value > 0;

    TrapHint Hint => Get<TrapHint>()!;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Paired with the decrement in OnDisabled, so the count matches the souls that are
        // enabled.
        afloat.Value++;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        afloat.Value--;
    }

    public void ThrowSoul(int value)
    {
        valueSoul = value;
        // No push: this only stops the body and clears Kinematic, which Touch reads later.
        Throw(Vector2.Zero);
        UnlockAfter(Locked);
        this.StartDelayMethod(timeDestroy, Disappear);
        skeletonAnimation.Reset();
        skeletonAnimation.Play(0, appearName);
        skeletonAnimation.Queue(0, idleName, true);
        Object.LocalScale = new Vector2(.5f);
        Hint.Tell();
        // It is at its height after .7 seconds but unlocked after .4, so it can be caught while
        // rising.
        Object.TweenSequence().Then(Object.TweenScale(1, Grows)).Then(Object.TweenY(RandNumber.Random(2.5f, 3.5f), Rises));
    }

    protected override void LiftOff() => Hint.Hide();

    protected override void Touch(SceneObject other)
    {
        if (other.Tag != Tags.Player) return;
        GrantOnce(other);
        // After a round it comes by itself, which teaches nobody to jump.
        if (!rigitBody.Kinematic) Hint.Learn();
        // Must follow the check above, as it makes the body kinematic itself.
        Take();
        ShowAmount(textSoul, valueSoul);
        Disappear();
    }

    protected override void Grant(SceneObject taker) => ManagerModeBase.Instance.AddValueResourcesCommon(TypeResourcesValue.Soul, valueSoul);

    void Disappear()
    {
        Hint.Hide();
        skeletonAnimation.Play(0, disappearName);
        this.StartDelayMethod(Dies, Despawn);
    }
}
