namespace Brisvale.Game;

/// <summary>The outside services that count events and installs.</summary>
public interface IAnalyticsSdk
{
    /// <summary>In the player's folder, where the stand-in for these services writes.</summary>
    const string LocalFile = "analytics.txt";

    /// <summary>Set by whoever starts the app; without one the events go nowhere.</summary>
    static IAnalyticsSdk? Current { get; set; }

    /// <param name="name">Of the event.</param>
    /// <param name="parameters">Values are double, long or string.</param>
    void LogEvent(string name, params ReadOnlySpan<(string Key, object Value)> parameters);

    void SetUserId(string userId);

    /// <summary>An event for the social network's own count.</summary>
    void LogSocialEvent(string name, string key, int value);

    /// <summary>Starts finding out where the install came from.</summary>
    void StartAttribution(string developerKey, string appId);
}
