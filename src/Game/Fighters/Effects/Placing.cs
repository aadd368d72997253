namespace Tavro.Fighters;

/// <summary>Its object's particles keep their place beside it while it moves.</summary>
public sealed class FixedEffectLight : Component
{
    protected override void OnWake() => Get<Particles>()?.Attached = true;
}

/// <summary>Sets all children but the first on a circle.</summary>
public sealed class FixedPositionSkill : Component
{
    /// <summary>The radius.</summary>
    public float radian = 10;
    public float scale = 1;
    public float angleStart = 90;

    /// <summary>Clockwise.</summary>
    public bool deriction;

    public void Fix()
    {
        var children = Object.Children;
        for (var i = 1; i < children.Count; i++)
        {
            var turn = 360 / (children.Count - 1) * (i - 1);
            var way = new Rotation(angleStart + (deriction ? -turn : turn)).Right;
            children[i].LocalPosition = new Vector3(way * radian, children[i].LocalPosition.Z);
            children[i].LocalScale = new Vector2(scale);
        }
    }
}

/// <summary>Says what a drawable of its object stands before.</summary>
public abstract class SortingLayerSetting : Component
{
    public string sortinglayer = "Default";
    public int orderInLayer;

    protected void Sort(Drawable? drawable)
    {
        if (drawable is not null) (drawable.SortingLayer, drawable.Order) = (sortinglayer, orderInLayer);
    }
}

public sealed class SortingLayerMesh : SortingLayerSetting
{
    protected override void OnStart() => Sort(Get<Drawable>());
}

public sealed class SortingLayerTrails : SortingLayerSetting
{
    protected override void OnWake() => Sort(Get<RibbonTrail>());
}
