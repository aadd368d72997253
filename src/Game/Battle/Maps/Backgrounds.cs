namespace Tavro.Battle;

public enum TypeSetSpriteSize { Height, Width, LimitSize, FullSize }

/// <summary>Scales the picture on its object to what a camera sees.</summary>
public sealed class ScaleAutoCamera : Component
{
    /// <summary>A little more than needed, so that no edge shows.</summary>
    const float Overlap = .01f;

    public TypeSetSpriteSize type = TypeSetSpriteSize.LimitSize;

    /// <summary>The world's, unless set.</summary>
    public Camera? cam;

    protected override void OnEnabled() => SetSize(Get<SpriteRenderer>()!, type, Overlap, cam ?? Camera.All[0]);

    public static void SetSize(SpriteRenderer spriteRenderer, TypeSetSpriteSize sizeType, float deltaEdg, Camera cam)
    {
        var factor = cam.View.Size / (spriteRenderer.Image!.Size / SpriteImage.UnitsPerWorld) + new Vector2(deltaEdg);
        spriteRenderer.Object.LocalScale = sizeType switch
        {
            TypeSetSpriteSize.Height => new Vector2(factor.Y),
            TypeSetSpriteSize.Width => new Vector2(factor.X),
            TypeSetSpriteSize.LimitSize => new Vector2(Math.Max(factor.X, factor.Y)),
            TypeSetSpriteSize.FullSize => factor,
            _ => spriteRenderer.Object.LocalScale,
        };
    }
}

/// <summary>One layer of a <see cref="BgParaxalConrol"/>. Speed and offset count in widths of its picture.</summary>
public sealed class LayerBg
{
    public BackdropRenderer mesh = null!;

    /// <summary>For each second where it scrolls by itself; else for each sixty units of the camera's way.</summary>
    public float speed;

    public Vector2 posOffset;
    public bool autoLoop;
}

public sealed class ParallaxData
{
    public SceneObject obj = null!;
    public float speed;
}

/// <summary>Scrolls layers of scenery with the camera or by themselves, and keeps them at the camera's height.</summary>
public sealed class BgParaxalConrol : Component
{
    public LayerBg[] layerBG = [];
    public SceneObject? posCameraBg;

    /// <summary>There is no battle's camera to follow.</summary>
    public bool isMenu;

    /// <summary>A backdrop scrolls as it is drawn, which is smooth also between two steps; so it is told its pace once.</summary>
    protected override void OnWake()
    {
        var root = posCameraBg?.Position.X ?? 0;
        foreach (var layer in layerBG)
        {
            var width = layer.mesh.Backdrop!.Size.X / SpriteImage.UnitsPerWorld;
            var lag = layer.autoLoop || isMenu ? 0 : layer.speed * Clock.StepLength * width;
            layer.mesh.Follow = new Vector2(1 - lag, 0);
            layer.mesh.Drift = layer.autoLoop ? -layer.speed * width : 0;
            layer.mesh.Position += new Vector3(root * (lag - 1) - layer.posOffset.X * width, 0, 0);
        }
    }

    protected override void OnLateFrame()
    {
        if (!isMenu) posCameraBg?.Position = posCameraBg.Position with { Y = ManagerStateCamera.Instance.Position.Y };
    }
}

/// <summary>Switches its object off after a while.</summary>
public sealed class TurnOffZoomCam : Component
{
    public float time = 1;

    protected override void OnStart() => this.StartDelayMethod(time, () => Object.Active = false);
}

/// <summary>Goes along with the battle's camera, sideways: for leaves and wind, which are needed only where somebody looks.</summary>
public sealed class InView : Component
{
    protected override void OnEnabled() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (ManagerStateCamera.Instance is { } camera) Position = Position with { X = camera.Position.X };
    }
}
