using System.Net.NetworkInformation;
using System.Net.Sockets;
using System.Reflection;
using System.Runtime.InteropServices;
using System.Text;

namespace Brisvale.Engine;

/// <summary>The machine, and what the game may ask of it.</summary>
public static class Device
{
    /// <summary>In the player's folder.</summary>
    public const string IdFile = "device-id";

    static readonly Lazy<string> KnownAddress = new(FindAddress);

    /// <summary>The version of the game.</summary>
    public static string Version { get; } = Assembly.GetEntryAssembly()?.GetName().Version?.ToString(3) ?? "1.0.0";

    /// <summary>A text of letters and digits that stays the same for this player on this machine.</summary>
    public static string Id => App.Current.DeviceId ??= ReadId();

    public static string Model => RuntimeInformation.OSArchitecture.ToString();

    public static string System => RuntimeInformation.OSDescription;

    /// <summary>This machine's address in its own network; empty without one.</summary>
    public static string Address => KnownAddress.Value;

    public static int MemoryMb => (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Maker and name of what draws the pictures.</summary>
    public static string Graphics => App.Current.Platform.Graphics.Name;

    /// <summary>The two letters of the user's language, like "en".</summary>
    public static string Language =>
        Environment.GetEnvironmentVariable("LANG") is [>= 'a' and <= 'z', >= 'a' and <= 'z', ..] locale ? locale[..2] : "en";

    /// <summary>In pixels.</summary>
    public static Vector2 ScreenSize => App.Current.Platform.Graphics.Screen;

    /// <summary>The screen doesn't dim while the game is on it; else the player's own settings hold.</summary>
    public static bool KeepAwake
    {
        get => App.Current.KeepsAwake;
        set => App.Current.KeepsAwake = value;
    }

    public static string Clipboard
    {
        get => App.Current.Platform.Input.Clipboard;
        set => App.Current.Platform.Input.Clipboard = value;
    }

    /// <summary>Shows a web or mail address in the player's browser. Other kinds could start any program, and are refused.</summary>
    /// <param name="url">The address.</param>
    /// <param name="answer">Hears once whether a program has taken it; if none has, the player should read where to look.</param>
    public static void Open(string url, Action<bool> answer)
    {
        if (Uri.TryCreate(url, UriKind.Absolute, out var address) && address.Scheme is "http" or "https" or "mailto")
        {
            App.Current.Platform.Browser(address, answer);
            return;
        }

        Log.Warning($"\"{url}\" is no web address, not opened");
        answer(false);
    }

    /// <summary>Shows the folder with the player's files, and answers as <see cref="Open"/> does.</summary>
    public static void ShowOwnFolder(Action<bool> answer) => App.Current.Platform.Browser(new Uri(Files.Persistent + "/"), answer);

    /// <summary>Ends the app after this frame, as if the player had closed the window.</summary>
    public static void Quit() => App.Current.QuitAsked = true;

    static string ReadId()
    {
        var file = $"{Files.Persistent}/{IdFile}";
        if (Files.ReadGood(file) is { } known) return Encoding.ASCII.GetString(known);
        var made = Guid.NewGuid().ToString("N");
        Files.ReplaceLater(file, () => Encoding.ASCII.GetBytes(made), static error =>
        {
            if (error is not null) Log.Error($"the device's id wasn't stored: {error.Message}");
        });
        return made;
    }

    static string FindAddress()
    {
        foreach (var network in NetworkInterface.GetAllNetworkInterfaces())
        {
            if (network.OperationalStatus != OperationalStatus.Up || network.NetworkInterfaceType == NetworkInterfaceType.Loopback) continue;
            foreach (var address in network.GetIPProperties().UnicastAddresses)
                if (address.Address.AddressFamily == AddressFamily.InterNetwork)
                    return address.Address.ToString();
        }

        return "";
    }
}
