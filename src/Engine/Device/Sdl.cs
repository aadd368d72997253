using System.Runtime.InteropServices;
using Microsoft.Xna.Framework;

namespace Tavro.Engine;

/// <summary>The little that the game needs of SDL and that the window library, which stands on it, does not pass on.</summary>
public static unsafe class Sdl
{
    const uint Video = 0x20, Hidden = 0x8, Minimised = 0x40, Error = 0x10;

    static readonly nint library = NativeLibrary.TryLoad(
        OperatingSystem.IsWindows() ? "SDL2.dll" : OperatingSystem.IsMacOS() ? "libSDL2-2.0.0.dylib" : "libSDL2-2.0.so.0",
        typeof(Game).Assembly, null, out var found) ? found : 0;

    /// <summary>False where SDL is out of reach. A second copy could be found as well; the right one has opened the window.</summary>
    public static bool HasWindow => library != 0 && ((delegate* unmanaged[Cdecl]<uint, uint>)Find("SDL_WasInit"))(Video) != 0;

    public static string? VideoDriver => HasWindow ? Marshal.PtrToStringUTF8(((delegate* unmanaged[Cdecl]<nint>)Find("SDL_GetCurrentVideoDriver"))()) : null;

    public static string Clipboard
    {
        get
        {
            if (!HasWindow) return "";
            var text = ((delegate* unmanaged[Cdecl]<nint>)Find("SDL_GetClipboardText"))();
            var copy = Marshal.PtrToStringUTF8(text) ?? "";
            ((delegate* unmanaged[Cdecl]<nint, void>)Find("SDL_free"))(text);
            return copy;
        }
    }

    /// <summary>False where nothing takes it, as on a screen without a desktop.</summary>
    public static bool Copy(string text)
    {
        if (!HasWindow) return false;
        fixed (byte* bytes = System.Text.Encoding.UTF8.GetBytes(text + '\0'))
            return ((delegate* unmanaged[Cdecl]<byte*, int>)Find("SDL_SetClipboardText"))(bytes) == 0;
    }

    /// <summary>What the system's own bars leave of the window's screen; null where nobody can tell.</summary>
    public static Rectangle? RoomFor(GameWindow window)
    {
        if (!HasWindow) return null;
        var box = stackalloc int[4];
        var screen = ((delegate* unmanaged[Cdecl]<nint, int>)Find("SDL_GetWindowDisplayIndex"))(window.Handle);
        return ((delegate* unmanaged[Cdecl]<int, int*, int>)Find("SDL_GetDisplayUsableBounds"))(screen, box) == 0
            ? new Rectangle(box[0], box[1], box[2], box[3]) : null;
    }

    public static bool IsOutOfSight(GameWindow window) =>
        HasWindow && (((delegate* unmanaged[Cdecl]<nint, uint>)Find("SDL_GetWindowFlags"))(window.Handle) & (Hidden | Minimised)) != 0;

    public static void SetLeastSize(GameWindow window, int width, int height)
    {
        if (HasWindow) ((delegate* unmanaged[Cdecl]<nint, int, int, void>)Find("SDL_SetWindowMinimumSize"))(window.Handle, width, height);
    }

    /// <summary>For a game that was started without a terminal and cannot open its window. Waits for the player.</summary>
    public static void ShowError(string title, string text)
    {
        if (library == 0) return;
        fixed (byte* head = System.Text.Encoding.UTF8.GetBytes(title + '\0'), body = System.Text.Encoding.UTF8.GetBytes(text + '\0'))
            ((delegate* unmanaged[Cdecl]<uint, byte*, byte*, nint, int>)Find("SDL_ShowSimpleMessageBox"))(Error, head, body, 0);
    }

    /// <summary>The card's compiler keeps megabytes for the next shader, and the game has made all of its own.</summary>
    internal static void PutShaderCompilerAway()
    {
        if (!HasWindow) return;
        fixed (byte* name = "glReleaseShaderCompiler\0"u8)
        {
            var release = (delegate* unmanaged[Cdecl]<void>)((delegate* unmanaged[Cdecl]<byte*, nint>)Find("SDL_GL_GetProcAddress"))(name);
            if (release is not null) release();
        }
    }

    /// <summary>It hears of every event as it comes, for the life of the process.</summary>
    internal static void AddEventWatch(delegate* unmanaged[Cdecl]<nint, nint, int> watch) =>
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, nint, int>, nint, void>)Find("SDL_AddEventWatch"))(watch, 0);

    static nint Find(string name) => NativeLibrary.GetExport(library, name);
}
