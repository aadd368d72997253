namespace Tavro.ShopUI;

/// <summary>Turns the pages of the bundles: by the arrows, by a swipe, or for whoever sets the index.</summary>
public sealed class PackageUIController : Component, IDragTarget
{
    const float ArrowGuardSeconds = .3f, LeastShareOfScreen = 1 / 20f, LeastDrag = 8, Arrived = 1;

    public DataIndex controller = null!;
    public PointSelectItemPackage pointSelect = null!;

    /// <summary>The strip; its children are the pages, and the current one stands in the middle of what it lies on.</summary>
    public SceneObject conten = null!;

    public SceneObject btnLeft = null!, btnRight = null!;

    /// <summary>The share of its way that the strip goes in a sixtieth of a second.</summary>
    public float smooth = .2f;

    /// <summary>How far a page must be pulled aside to make room for the next.</summary>
    public float deltaDrag = 100;

    double arrowsClickedAt = double.MinValue;

    /// <summary>Where the finger has taken hold of the strip, while it holds on.</summary>
    float? grip;

    public bool isClickButton => Clock.RealTime < arrowsClickedAt + ArrowGuardSeconds;

    int Pages => conten.Children.Count;

    float Rest => Pages == 0 ? 0 : -conten.Children[Math.Clamp(controller.Index, 0, Pages - 1)].LocalPosition.X;

    float Place
    {
        get => conten.LocalPosition.X;
        set => conten.LocalPosition = conten.LocalPosition with { X = value };
    }

    protected override void OnWake() => controller.changeIndex.Add(ChangeIndex);

    protected override void OnDestroyed() => controller.changeIndex.Remove(ChangeIndex);

    protected override void OnEnabled()
    {
        (Place, grip) = (Rest, null);
        ChangeIndex();
    }

    public void ChangeIndex()
    {
        btnLeft.Active = controller.Index > 0;
        btnRight.Active = controller.Index < Pages - 1;
        pointSelect.Init(Pages, controller.Index);
    }

    public void Back()
    {
        if (controller.Index > 0) controller.Index--;
    }

    public void Next()
    {
        if (controller.Index < Pages - 1) controller.Index++;
    }

    public void ClickArrow(bool isForward)
    {
        if (isForward) Next();
        else Back();
        CheckClickButton();
    }

    /// <summary>A hand that slips off an arrow turns no second page.</summary>
    public void CheckClickButton() => arrowsClickedAt = Clock.RealTime;

    protected override void OnFrame()
    {
        if (grip is not null || Place == Rest) return;
        Place = Math.Abs(Rest - Place) <= Arrived ? Rest : float.Lerp(Rest, Place, MathF.Pow(1 - smooth, 60 * Clock.RealDelta));
    }

    // ---- swipes ----

    public bool WantsDrag(Vector2 way) => !isClickButton && Math.Abs(way.X) > Math.Max(LeastDrag, Math.Abs(way.Y));

    public void DragBegins(Press press) => grip = Along(press.Place) - Place;

    public void Drag(Press press) => Place = Along(press.Place) - grip ?? Place;

    public void DragEnds(Press press)
    {
        grip = null;
        if (Math.Abs(Along(press.Place) - Along(press.Start)) <= Screen.Units * Screen.Aspect * LeastShareOfScreen) return;
        if (Place - Rest > deltaDrag) Back();
        else if (Place - Rest < -deltaDrag) Next();
    }

    float Along(Vector2 place) => conten.Parent!.ToLocal(place).X;
}
