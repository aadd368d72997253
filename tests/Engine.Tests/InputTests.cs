/*
 * Checks how key presses, typing and touches reach the game. Calls such as Press, Type and Release
 * only queue what happened; a step of the world takes it in, and only then do IsPressed, Steering
 * and the events show it. The tests therefore feed the input first, step, and then look.
 */
using System.Numerics;
using Microsoft.Xna.Framework.Input;

namespace Tavro.Engine.Tests;

public sealed class InputTests : IDisposable
{
    readonly World world = new();
    readonly Input input = Input.Current;

    public void Dispose() => world.Dispose();

    [Fact]
    public void Keys_have_the_numbers_of_the_window_library()
    {
        var renamed = new Dictionary<Key, Keys>
        {
            [Key.Backspace] = Keys.Back, [Key.Menu] = Keys.Apps, [Key.Semicolon] = Keys.OemSemicolon, [Key.Plus] = Keys.OemPlus,
            [Key.Comma] = Keys.OemComma, [Key.Minus] = Keys.OemMinus, [Key.Period] = Keys.OemPeriod, [Key.Slash] = Keys.OemQuestion,
            [Key.Tilde] = Keys.OemTilde, [Key.OpenBracket] = Keys.OemOpenBrackets, [Key.Backslash] = Keys.OemPipe,
            [Key.CloseBracket] = Keys.OemCloseBrackets, [Key.Quote] = Keys.OemQuotes,
        };
        // Names that differ are looked up in the table, the rest are parsed by their own name,
        // which throws if the library has no such key. Values from Key.RightMouse upwards are left
        // out of the comparison.
        foreach (var key in Enum.GetValues<Key>().Where(key => key < Key.RightMouse))
            Assert.Equal((int)(renamed.TryGetValue(key, out var theirs) ? theirs : Enum.Parse<Keys>($"{key}")), (int)key);
    }

    [Fact]
    public void A_tap_within_one_frame_is_pressed_in_one_and_released_in_the_next()
    {
        var typed = "";
        input.Typed += character => typed += character;
        input.Press(Key.J);
        input.Type("j\b");
        input.Release(Key.J);
        input.Press(Key.J);
        input.Type("k");
        // Nothing has been taken in before the first step, though J was pressed twice.
        Assert.False(input.IsHeld(Key.J));

        var seen = "";
        for (var i = 0; i < 4; i++)
        {
            // The first step takes the press and "j" and drops the backspace. The release has to
            // wait for the second step, and everything after it for the third, so no tap is lost.
            world.Step();
            seen += (input.IsPressed(Key.J) ? "down " : input.IsHeld(Key.J) ? "held " : "") + typed + ", ";
        }
        Assert.Equal("down j, j, down jk, held jk, ", seen);

        // A window that loses attention in the same breath leaves nothing held.
        input.Release(Key.J);
        input.Press(Key.K);
        input.ReleaseAll();
        // K's press and its release may need a step each, so three steps let the queue run empty.
        world.Step(3);
        Assert.False(input.IsHeld(Key.K) || input.IsHeld(Key.J));
    }

    [Fact]
    public void A_held_key_repeats_and_escape_comes_once()
    {
        int pressed = 0, repeated = 0;
        input.KeyPressed += key => pressed += key == Key.Escape ? 1 : 0;
        input.KeyRepeated += key => repeated += key == Key.Escape ? 1 : 0;
        input.Press(Key.Escape);
        world.Run(1);
        Assert.Equal(1, pressed);
        Assert.InRange(repeated, 8, 14);
    }

    [Fact]
    public void Two_thumbs_and_the_keys_steer_and_strike_together()
    {
        var stick = world.Scene.Add("stick").Add<TouchStick>();
        var button = world.Scene.Add("strike").Add<TouchButton>();
        button.Action = "Attack";
        input.Action("Attack").Keys.Add(Key.L);
        var strikes = 0;
        // Each widget must heed only the finger that pressed it: releases go to both, yet letting
        // go of finger 2 below leaves the stick with finger 1.
        button.OnPress.Add(() => strikes++);
        // Two widgets that take the screen's left and right half.
        input.PointerPressed += pointer =>
        {
            if (pointer.Position.X < 500) stick.Press(pointer.Id, pointer.Position / 100);
            else button.Press(pointer.Id);
        };
        input.PointerMoved += pointer => stick.Drag(pointer.Id, pointer.Position / 100);
        input.PointerReleased += pointer =>
        {
            stick.Release(pointer.Id);
            button.Release(pointer.Id);
        };

        input.Press(new Vector2(100, 100), 1);
        input.Press(new Vector2(900, 100), 2);
        // Two pixels are .02 of the stick's units, too little to steer.
        input.Move(new Vector2(102, 100), 1);
        world.Step();
        Assert.Equal(default, input.Steering);
        Assert.True(button.Pressed && input.Action("Attack").Held);

        input.Move(new Vector2(114.375f, 100), 1);
        world.Step();
        Assert.Equal(.5f, input.Steering.X, 3);
        Assert.False(button.Pressed);

        // The ring goes after a finger that leaves it, so turning back steers back at once.
        input.Move(new Vector2(300, 100), 1);
        input.Release(2);
        world.Step();
        Assert.Equal(new Vector2(1, 0), input.Steering);
        Assert.True(button.Released);
        // The finger is still 155 pixels right of where it first touched. It steers left only
        // because the ring's centre was dragged along to the right.
        input.Move(new Vector2(255, 100), 1);
        world.Step();
        Assert.True(input.Steering.X < -.5f);

        input.Release(1);
        input.Press(Key.A);
        input.Press(Key.W);
        input.Press(Key.L);
        world.Step();
        // The keys give full steering on both axes, while the drawn knob is held to the circle at
        // 1 / √2 on each.
        Assert.Equal(new Vector2(-1, 1), input.Steering);
        Assert.Equal(-1 / MathF.Sqrt(2), stick.Knob.X / stick.Radius, 3);
        // One strike came from the finger, the other from L through the shared action.
        Assert.Equal(2, strikes);

        // Locking releases the button although L is still down.
        input.Locked = true;
        world.Step();
        Assert.Equal(default, input.Steering);
        Assert.True(button.Released);
    }
}
