using System.ComponentModel;
using System.Diagnostics;

namespace Brisvale.Desktop;

/// <summary>Hands an address to the program that the player has chosen for it.</summary>
static class Browser
{
    public static void Open(Uri address)
    {
        try
        {
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception e)
        {
            Log.Warning($"no browser opens {address.Host}: {e.Message}");
        }
    }
}
