using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>Switches the log on or off, and keeps that of this run in the player's folder.</summary>
public sealed class IOSLogs : TallowSingleton<IOSLogs>
{
    public const string FileName = "Log.txt";

    const int Limit = 512 * 1024;

    // Set by the template.
    public bool enableLog;

    LogFile? file;

    /// <summary>Lines go to the file. A full disk ends that.</summary>
    public static bool bUseLog => HasInstance && Instance!.file is { Broken: false };

    /// <summary>Before the first scene, whichever that is.</summary>
    public static void Begin() => Scenes.Keep(Templates.Make("Log"));

    public static void LogToiOS(string logString, string stackTrace, LogKind type)
    {
        if (bUseLog && !GameController.DataRemove) Instance!.file!.Add(Line(logString, stackTrace, type));
    }

    /// <summary>For the last moment of the program, on any thread: written at once.</summary>
    public static void LogCrash(IFileStore files, object exception) =>
        files.Append($"{files.Persistent}/{FileName}", Encoding.UTF8.GetBytes($"{LogKind.Exception}::{exception}\n"));

    protected override void Init()
    {
        Log.On = enableLog;
        if (!enableLog) return;
        DebugTools.AddInTestBuild();
        file = new LogFile(FileName, Limit);
        DeteleFileLog();
        file?.Begin(string.Join('\n', Facts().Select(static fact => Line(fact, "", LogKind.Log))));
        Log.Written += Write;
    }

    protected override void OnDestroy()
    {
        Log.Written -= Write;
        base.OnDestroy();
    }

    /// <summary>What whoever reads a player's log has to know first.</summary>
    static string[] Facts() =>
    [
        $"Time: {DateTimeUtils.LocalNow:yyyy-MM-dd HH:mm:ss}, {Clock.Utc:HH:mm} in UTC",
        $"Version: {AppUtils.GetGameVersion()}",
        $"System: {AppUtils.GetOperatingSystem()}, {AppUtils.GetDeviceModel()}, {AppUtils.GetRam()}",
        $"Driver: {Device.Graphics}",
        $"Data: {Files.Persistent}",
    ];

    static string Line(string text, string stackTrace, LogKind type) => $"{type}:{stackTrace}:{text}";

    static void Write(LogLine line) => LogToiOS(line.Text, "", line.Kind);

    void DeteleFileLog()
    {
        try
        {
            Files.Delete(file!.Path);
        }
        catch (Exception e) when (e is System.IO.IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{FileName} can't be written: {e.Message}");
            file = null;
        }
    }
}
