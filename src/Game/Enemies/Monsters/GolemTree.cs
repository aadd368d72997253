/*
 * Two triggers raise trees here: the distance walked, checked each frame, plants saplings at the
 * foot, and an animation event puts the large tree at the hero's X. Both use the golem's own
 * height and go through Raise, which gives them its scale and damage.
 */
namespace Tavro.Enemies;

/// <summary>Leaves saplings where it walks, if it has any, and raises a tree under the hero.</summary>
public sealed class GolemTree : MonsterHabit
{
    const float deltaSpawnTree = .4f;
    const float SmallestSapling = .3f, LargestSapling = .8f;
    const float Resting = .01f;
    const int SaplingsReady = 4;

    /// <summary>The foot that plants them.</summary>
    public SceneObject? moveX;

    public SceneObject? treeSmall;
    public SceneObject treeAttack = null!;
    public string e_AttackTree = "";

    float lastMovePos;

    protected override void OnWake()
    {
        base.OnWake();
        if (treeSmall is not null) SmartPool.Instance.Preload(treeSmall, SaplingsReady);
        SmartPool.Instance.Preload(treeAttack, 1);
    }

    protected override void OnEnabled() => lastMovePos = 0;

    protected override void OnFrame()
    {
        if (treeSmall is null || moveX is null) return;
        var x = moveX.Position.X;
        var stands = !controller.isFly && Math.Abs(controller.rigitBody.Velocity.Y) < Resting;
        // The mark moves only when a sapling is planted: after one at 2, a foot at 2.3 plants
        // nothing and one at 2.5 does. Distance covered in the air therefore counts on landing.
        if (Math.Abs(x - lastMovePos) <= deltaSpawnTree || controller.isDead || !stands) return;
        lastMovePos = x;
        Raise(treeSmall, Position with { X = x }, RandNumber.Random(SmallestSapling, LargestSapling));
    }

    protected override void HandleEvent(Playing playing, string name)
    {
        if (name == e_AttackTree) Raise(treeAttack, Position with { X = Hero.transformPosAnim.Position.X });
    }
}
