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

    BoxCollider box = null!;
    Bone? followed;
    float? rest;

    protected override void OnWake()
    {
        var enemy = Get<EnemyController>()!;
        (box, followed) = (Get<BoxCollider>()!, GetInChildren<Skeleton>(true)!.Bone(bone));
        (box.Size, box.Offset) = (body, new Vector2(0, body.Y / 2));
        enemy.posShowLostHp.LocalPosition = new Vector3(0, Math.Max(top, body.Y) + HeadRoom, 0);
        if (enemy.animGetHurt is { Object: var spark }) spark.LocalPosition = spark.LocalPosition with { Y = body.Y * SparkHeight };
        rest = Ahead();
    }

    protected override void OnLateFrame()
    {
        if (Ahead() - rest is { } shift) box.Offset = box.Offset with { X = shift };
    }

    float? Ahead() => followed is null ? null : Object.ToLocal(followed.Position.AsVector2()).X;
}
