namespace Brisvale.Game;

/// <summary>Whether the machine has a network. That says nothing about the game's server.</summary>
public static class NetworkUtilities
{
    /// <summary>Answers before it returns.</summary>
    public static void CheckInternetConnection(Action<bool> callback) => callback(Http.Online);

    /// <summary>Asks that address, and tells whether it answered well within so many seconds.</summary>
    public static Steps CheckInternetConnectionStepper(string url, int timeout, Action<bool> callback)
    {
        var end = Clock.Now + timeout;
        var reply = Http.Get(url);
        while (!reply.Done && Clock.Now < end) yield return Wait.Frame;
        callback(reply is { Done: true, Failed: false, Code: < 400 });
    }
}
