using Microsoft.Xna.Framework.Graphics;

namespace Tavro.Engine;

/// <summary>Nothing can be shown here; the message is for the player.</summary>
public sealed class NoDisplayException : Exception
{
    NoDisplayException(string reason, Exception? cause = null) : base($"No window can be opened: {reason}.", cause) { }

    /// <summary>Opens something that draws, and tells plainly why that fails.</summary>
    public static T Guard<T>(Func<T> open)
    {
        try
        {
            return open();
        }
        catch (NoSuitableGraphicsDeviceException failure)
        {
            // Its own reason is a call that leads nowhere.
            throw new NoDisplayException("the game draws with OpenGL, which does not work here. It comes with the graphics card's driver"
                + (OperatingSystem.IsLinux() ? ", or with the packages libgl1 and libgl1-mesa-dri" : ""), failure);
        }
        catch (Exception failure) when (failure is not NoDisplayException)
        {
            throw new NoDisplayException($"this machine cannot draw ({failure.GetBaseException().Message.TrimEnd('.')})", failure);
        }
    }

    /// <summary>
    /// To be called when the window is open. Without a screen Linux opens one all the same, and the game would
    /// play to nobody; whoever wants just that names the driver in SDL_VIDEODRIVER.
    /// </summary>
    public static void ThrowIfUnseen()
    {
        if (!OperatingSystem.IsLinux() || !string.IsNullOrEmpty(Environment.GetEnvironmentVariable("SDL_VIDEODRIVER"))) return;
        if (Sdl.VideoDriver is "offscreen" or "dummy")
            throw new NoDisplayException("there is no screen, or DISPLAY does not lead to it");
    }
}
