using System.ComponentModel;
using System.Diagnostics;

namespace Tavro.Engine;

/// <summary>The browser that the player's system opens pages with.</summary>
public static class SystemBrowser
{
    public static bool Open(Uri page)
    {
        try
        {
            using var opened = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception)
        {
            return false;
        }
    }
}
