using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Tavro.Engine;

/// <summary>
/// Hears of every click from SDL, on which the window library stands. The library itself only tells how the mouse is
/// now, so a click that begins and ends within one long frame would be lost.
/// </summary>
static class MouseWatch
{
    const int Motion = 0x400, Down = 0x401, Up = 0x402, Wheel = 0x403;
    const int ByFinger = -1;

    static bool added;

    /// <summary>False where SDL is out of reach.</summary>
    public static unsafe bool Start()
    {
        if (added || !Sdl.HasWindow) return added;
        Sdl.AddEventWatch(&Take);
        return added = true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static int Take(nint data, nint happening)
    {
        var kind = Marshal.ReadInt32(happening);
        if (kind is < Motion or > Wheel || World.CurrentOrNull is null || Marshal.ReadInt32(happening, 12) == ByFinger) return 1;
        var input = Input.Current;
        var place = new Vector2(Marshal.ReadInt32(happening, 20), Marshal.ReadInt32(happening, 24));
        if (kind == Motion) input.Move(place);
        else if (kind == Wheel) input.TurnWheel(Marshal.ReadInt32(happening, 20));
        else Press(input, Marshal.ReadByte(happening, 16), kind == Down, place);
        return 1;
    }

    static void Press(Input input, int button, bool down, Vector2 place)
    {
        if (button == 1)
        {
            if (down) input.Press(place);
            else input.Release();
        }
        else if (button is 2 or 3)
        {
            var key = button == 2 ? Key.MiddleMouse : Key.RightMouse;
            if (down) input.Press(key);
            else input.Release(key);
        }
    }
}
