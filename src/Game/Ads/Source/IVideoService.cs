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

/// <summary>The outside service that has the videos.</summary>
public interface IVideoService
{
    /// <param name="appId">Under which the service knows the game.</param>
    /// <param name="tell">May be called from any thread.</param>
    void Initialize(string appId, Action<VideoEvent> tell);

    void Load(string adUnit);

    /// <summary>The one that was loaded, once.</summary>
    void Show();
}
