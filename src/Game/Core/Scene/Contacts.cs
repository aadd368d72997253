namespace Tavro.Core;

/// <summary>Tells its owner whom this object meets.</summary>
public sealed class CheckTriggerEnter : Component
{
    public Action<Collider>? onTriggerEnter;

    protected override void OnContactBegin(Contact contact) => onTriggerEnter?.Invoke(contact.Other);
}

/// <summary>Lets a collider go left and right with a part that an animation moves.</summary>
public sealed class FixedColliderAnimation : Component
{
    public BoxCollider box = null!;
    public SceneObject target = null!;

    Vector2 offsetX;

    protected override void OnWake() => offsetX = box.Offset;

    protected override void OnLateFrame()
    {
        var way = target.Position.X - box.Position.X;
        var facing = MathF.Sign(box.Object.Rotation.Right.X);
        box.Offset = box.Offset with { X = offsetX.X + way * facing };
    }
}
