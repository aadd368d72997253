using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;
using Vector2 = System.Numerics.Vector2;

namespace Tavro.Engine;

/// <summary>
/// Hears of every click from SDL, on which the window library stands. The library itself only tells how the mouse is
/// now, so a click that begins and ends within one long frame would be lost.
/// </summary>
static class MouseWatch
{
    const uint Video = 0x20;
    const int Motion = 0x400, Down = 0x401, Up = 0x402, Wheel = 0x403;
    const int ByFinger = -1;

    delegate int Watch(nint data, nint happening);

    delegate void AddEventWatch(Watch watch, nint data);

    delegate uint WasInit(uint parts);

    // Native code holds on to it for the life of the process.
    static readonly Watch watch = Take;
    static bool added;

    /// <summary>False where SDL is out of reach.</summary>
    public static bool Start()
    {
        if (added) return true;
        var name = OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0";
        // A second copy of SDL could be found as well; the right one has opened the window.
        if (!NativeLibrary.TryLoad(name, typeof(Game).Assembly, null, out var sdl)
            || !NativeLibrary.TryGetExport(sdl, "SDL_WasInit", out var wasInit)
            || !NativeLibrary.TryGetExport(sdl, "SDL_AddEventWatch", out var addEventWatch)
            || Marshal.GetDelegateForFunctionPointer<WasInit>(wasInit)(Video) == 0) return false;
        Marshal.GetDelegateForFunctionPointer<AddEventWatch>(addEventWatch)(watch, 0);
        return added = true;
    }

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
