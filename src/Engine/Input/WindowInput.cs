/*
 * Passes keys, typed characters, touches and mouse changes on to the current world's Input. Keys
 * and text come through window events as they happen, while Update polls the rest. The mouse is
 * polled only if MouseWatch did not start and no finger is reported, as the same click would
 * otherwise be told twice. Losing attention releases everything once and stops the polling until
 * it returns.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Input;
using Microsoft.Xna.Framework.Input.Touch;
using Vector2 = System.Numerics.Vector2;

namespace Tavro.Engine;

/// <summary>Reports what happens to a window to the running world's <see cref="Input"/>.</summary>
public sealed class WindowInput
{
    const int NotchLength = 120;

    readonly bool clicksCome = MouseWatch.Start();
    bool attended = true;
    MouseState before;

    public WindowInput(GameWindow window)
    {
        window.KeyDown += (_, key) => Input.Current.Press((Key)key.Key);
        window.KeyUp += (_, key) => Input.Current.Release((Key)key.Key);
        window.TextInput += (_, typed) => Input.Current.Type([typed.Character]);
        before = Mouse.GetState();
    }

    /// <summary>To be called before the world's steps, as often as the window is served.</summary>
    public void Update(bool hasAttention)
    {
        var input = Input.Current;
        // Only the change from attended to unattended releases, so that a key let go over another
        // window does not stay held.
        if (attended && !hasAttention) input.ReleaseAll();
        attended = hasAttention;
        if (!attended) return;
        // A finger is passed on as the mouse, too.
        if (!ReportFingers(input) && !clicksCome) ReportMouse(input);
    }

    static bool ReportFingers(Input input)
    {
        var touches = TouchPanel.GetState();
        foreach (var touch in touches)
        {
            // The mouse is pointer 0, so touch id 0 becomes finger 1 and is not taken for it.
            var finger = touch.Id + 1;
            var place = new Vector2(touch.Position.X, touch.Position.Y);
            if (touch.State == TouchLocationState.Pressed) input.Press(place, finger);
            else if (touch.State == TouchLocationState.Moved) input.Move(place, finger);
            else input.Release(finger);
        }
        // Still true in the call that reports a finger lifted, which keeps the polled mouse quiet
        // then, too.
        return touches.Count > 0;
    }

    void ReportMouse(Input input)
    {
        var mouse = Mouse.GetState();
        var place = new Vector2(mouse.X, mouse.Y);
        if (mouse.Position != before.Position) input.Move(place);
        if (mouse.LeftButton != before.LeftButton)
        {
            if (mouse.LeftButton == ButtonState.Pressed) input.Press(place);
            else input.Release();
        }
        Report(input, Key.RightMouse, mouse.RightButton, before.RightButton);
        Report(input, Key.MiddleMouse, mouse.MiddleButton, before.MiddleButton);
        var turned = mouse.ScrollWheelValue - before.ScrollWheelValue;
        // A change of 240 gives 2 notches, one of 60 half a notch.
        if (turned != 0) input.TurnWheel((float)turned / NotchLength);
        before = mouse;
    }

    static void Report(Input input, Key button, ButtonState now, ButtonState before)
    {
        if (now == before) return;
        if (now == ButtonState.Pressed) input.Press(button);
        else input.Release(button);
    }
}
