namespace Tavro.Developer;

/// <summary>Tells a swipe to the right from one to the left on the widget of its object.</summary>
public sealed class TestSwipeNextBack : Component, IPressTarget
{
    public Signal moveBack = new(), moveNext = new();

    /// <summary>In pixels: a finger that travels no further has not swiped.</summary>
    public float maxSizeSwipe;

    Vector2 inputTouchPos;

    public void PressBegins(Press press) => OnPress(true, press.Pointer.Position);

    public void PressEnds(Press press, bool counts) => OnPress(false, press.Pointer.Position);

    public void OnPress(bool isPressed, Vector2 touch)
    {
        if (isPressed) inputTouchPos = touch;
        else if (touch.X - inputTouchPos.X > maxSizeSwipe) moveBack.Invoke();
        else if (inputTouchPos.X - touch.X > maxSizeSwipe) moveNext.Invoke();
    }
}
