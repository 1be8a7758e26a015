namespace Brisvale.Game;

public static class LogTools
{
    /// <summary>A line for the log file alone.</summary>
    public static void Log(string logMessage) => IOSLogs.LogToiOS(logMessage, "logTools", LogKind.Log);
}
