namespace Tavro.Enemies;

/// <summary>Breathes a beam that ends at the first thing in its way. It takes aim when its attack begins.</summary>
public sealed class DragonHoundEnemy : MonsterHabit
{
    /// <summary>The beam: its horizontal scale is its length.</summary>
    public SceneObject fire = null!;

    /// <summary>The beam's end.</summary>
    public SceneObject target = null!;

    public SceneObject? root;

    /// <summary>The layers that stop the beam.</summary>
    public List<string> layer = [];

    public string e_Hit = "";
    public SceneObject effect = null!;
    public float maxRay = 10;

    /// <summary>The beam's scale for each unit of its length.</summary>
    public float scale = 2;

    Vector3 startPos;
    int stoppers;
    bool willHit;

    protected override void OnWake()
    {
        base.OnWake();
        (startPos, stoppers, controller.beginAttack) = (target.LocalPosition, Layers.Mask([.. layer]), Attack);
    }

    protected override void OnEnabled()
    {
        (target.LocalPosition, willHit) = (startPos, false);
        StartRoutine(Settle());
    }

    /// <summary>After the spawner has placed it.</summary>
    IEnumerator<Wait> Settle()
    {
        yield return Wait.FrameEnd;
        yield return Wait.FrameEnd;
        controller.Position = controller.Position with { Y = controller.flyHeight };
    }

    public void Attack()
    {
        root?.Rotation = controller.Object.Rotation;
        target.Position = Hero.transformPosAnim.Position;
        var from = fire.Position.AsVector2();
        var hit = Physics.Current.CastRay(from, target.Position.AsVector2() - from, maxRay, stoppers);
        willHit = hit is not null;
        if (hit is { Point: var point }) target.Position = new Vector3(point, target.Depth);
        fire.LocalScale = fire.LocalScale with { X = scale * (hit?.Distance ?? maxRay) };
    }

    protected override void HandleEvent(Playing playing, string name)
    {
        if (!willHit || name != e_Hit) return;
        willHit = false;
        OneShot.Show(effect, target.Position);
    }
}

/// <summary>Sets fire to the ground under the hero whenever it begins an attack.</summary>
public sealed class DragonMageEnamy : MonsterHabit
{
    const float RayLength = 1000;

    public SceneObject? effect;
    public List<string> layerGround = [GameLayers.Ground];

    protected override void OnWake()
    {
        base.OnWake();
        controller.beginAttack = Attack;
    }

    public void Attack()
    {
        if (effect is null) return;
        var place = Hero.transformPosAnim.Position;
        if (Physics.Current.CastRay(place.AsVector2() + Vector2.UnitY, -Vector2.UnitY, RayLength, Layers.Mask([.. layerGround])) is { } ground)
            place.Y = ground.Point.Y;
        var fire = OneShot.Show(effect, place);
        fire.LocalScale = fire.LocalScale with { X = Math.Abs(fire.LocalScale.X) * (controller.positionX < place.X ? -1 : 1) };
        controller.Own(fire);
    }
}
