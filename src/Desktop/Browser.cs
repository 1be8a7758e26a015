using System.ComponentModel;
using System.Diagnostics;
using System.Threading.Tasks;

namespace Brisvale.Desktop;

/// <summary>Hands an address to the program that the player has chosen for it.</summary>
static class Browser
{
    /// <summary>How xdg-open ends when it knows no program for the address.</summary>
    const int NoProgram = 3;

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(2);

    public static void Open(Uri address, Action<bool> answer)
    {
        try
        {
            var opener = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
            if (opener is null || OperatingSystem.IsWindows()) answer(true);
            else _ = Await(opener, answer);
        }
        catch (Win32Exception e)
        {
            Log.Warning($"no program opens {address.Scheme} addresses: {e.Message}");
            answer(false);
        }
    }

    static async Task Await(Process opener, Action<bool> answer)
    {
        using (opener)
        {
            // Some wait until the program that they have started ends.
            await Task.WhenAny(opener.WaitForExitAsync(), Task.Delay(Patience)).ConfigureAwait(false);
            var found = !opener.HasExited || opener.ExitCode != NoProgram;
            App.Post(() => answer(found));
        }
    }
}
