/*
 * Turns each event into one line of text; the other methods put a bracketed label in the name and
 * go through LogEvent, which filters and writes.
 */
using System.Globalization;
using System.Text;
using Brisvale.Game;

namespace Brisvale.Desktop;

/// <summary>Stands in for the analytics services: events become lines of a small file, without anything that names the player.</summary>
public sealed class AnalyticsLog : IAnalyticsSdk
{
    /// <summary>
    /// Compared exactly, case included, so list a key as callers spell it.
    /// </summary>
    static readonly string[] Personal = ["gameUserId", "UUID"];

    readonly LogFile file = new(IAnalyticsSdk.LocalFile, limit: 256 * 1024);

    public void LogEvent(string name, params ReadOnlySpan<(string Key, object Value)> parameters)
    {
        if (GameController.DataRemove) return;
        var line = new StringBuilder(name);
        // "win" with level 3 and a UUID becomes "win level=3"; the invariant culture writes 0.5
        // the same everywhere.
        foreach (var (key, value) in parameters)
            if (Array.IndexOf(Personal, key) < 0)
                line.Append(CultureInfo.InvariantCulture, $" {key}={value}");
        file.Add(line.ToString());
    }

    /// <summary>
    /// Leaves the id out here, because LogEvent filters parameters but not names.
    /// </summary>
    public void SetUserId(string userId) => LogEvent("(a player is known)");

    public void LogSocialEvent(string name, string key, int value) => LogEvent($"(social network) {name}", (key, value));

    public void StartAttribution(string developerKey, string appId) => LogEvent($"(attribution) {appId}");
}
