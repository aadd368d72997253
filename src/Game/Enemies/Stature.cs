namespace Tavro.Enemies;

/// <summary>An enemy's size, said once: its body's box, where sparks fly and where numbers stand all follow from it.</summary>
public sealed class Stature : Component
{
    const float HeadRoom = .25f, SparkHeight = .6f;

    /// <summary>The box stands on the feet.</summary>
    public Vector2 body = Vector2.One;

    /// <summary>How tall it looks, where ears, antlers or a rider stand above the box.</summary>
    public float top;

    /// <summary>The box goes left and right with this bone, as in a pounce.</summary>
    public string bone = "all";

    /// <summary>In this attack it goes up with the bone too.</summary>
    public string leap = "";

    EnemyController enemy = null!;
    SceneObject crown = null!;
    BoxCollider box = null!;
    Bone? followed;
    Vector2? rest;

    /// <summary>What its body weighed before the leap that it is in.</summary>
    float? gravityScale;

    /// <summary>The place above its head, also while an animation has it in the air.</summary>
    public Vector3 Overhead
    {
        get
        {
            var place = crown.Position;
            if (followed is null || rest is not { } stand) return place;
            var way = followed.Position.AsVector2() - Object.ToWorld(stand);
            return place + new Vector3(way.X, Math.Max(way.Y, 0), 0);
        }
    }

    protected override void OnWake()
    {
        enemy = Get<EnemyController>()!;
        (box, followed) = (Get<BoxCollider>()!, GetInChildren<Skeleton>(true)!.Bone(bone));
        (box.Size, box.Offset) = (body, new Vector2(0, body.Y / 2));
        crown = enemy.posShowLostHp;
        crown.LocalPosition = new Vector3(0, Math.Max(top, body.Y) + HeadRoom, 0);
        if (enemy.animGetHurt is { Object: var spark }) spark.LocalPosition = spark.LocalPosition with { Y = body.Y * SparkHeight };
        rest = BonePlace();
    }

    protected override void OnLateFrame()
    {
        if (BonePlace() - rest is not { } shift) return;
        var leaps = leap != "" && enemy.skeletonAnimation.IsPlaying(leap, EnemyTrack.Attack);
        box.Offset = new Vector2(shift.X, body.Y / 2 + (leaps ? Math.Max(shift.Y, 0) : 0));
        if (leaps) Hold(enemy.rigitBody);
        else if (gravityScale is { } before) (enemy.rigitBody.GravityScale, gravityScale) = (before, null);
    }

    /// <summary>The box is what it stands on: with that lifted it would fall, and a push would meet no friction.</summary>
    void Hold(Body weight)
    {
        gravityScale ??= weight.GravityScale;
        (weight.GravityScale, weight.Velocity) = (0, Vector2.Zero);
    }

    Vector2? BonePlace() => followed is null ? null : Object.ToLocal(followed.Position.AsVector2());
}
