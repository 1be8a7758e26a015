namespace Brisvale.Game;

public enum VideoEvent
{
    Loaded,
    FailedToLoad,
    Rewarded,

    /// <summary>The player followed a link of the video.</summary>
    LeftApplication,

    Closed,
}

/// <summary>What the game wishes of a video.</summary>
/// <param name="TestDevices">These get trial videos, for which nobody pays.</param>
/// <param name="Keywords">What it should be about.</param>
/// <param name="IsChildDirected">The game is made for children.</param>
/// <param name="Extras">Only some services understand them.</param>
public sealed record VideoRequest(string[] TestDevices, string[] Keywords, bool IsChildDirected, Dictionary<string, string> Extras);

/// <summary>The outside service that has the videos.</summary>
public interface IVideoService
{
    /// <param name="appId">Under which the service knows the game.</param>
    /// <param name="tell">May be called from any thread.</param>
    void Initialize(string appId, Action<VideoEvent> tell);

    void Load(string adUnit, VideoRequest request);

    /// <summary>The one that was loaded, once.</summary>
    void Show();
}
