namespace Brisvale.Game;

public sealed partial class Server
{
    const float PollSeconds = 60;

    /// <summary>Hears how many asks and gifts wait, when there are any.</summary>
    public Action<int>? UpdateMessangesCount;

    Routine? nextPoll;

    /// <summary>The server answered a poll, but not with "ok".</summary>
    public event Action? OnCheckServer;

    /// <summary>Asks what waits for the player, now and a minute after each reply.</summary>
    public void CheckServer() => RequestWithFacebook(ConstantsNetwork.CHECK, null, (text, error) =>
    {
        DelayedCheckServer(PollSeconds);
        if (error is not null) return;
        var reply = GameServerAPI.Read<CheckResponce>(text);
        var waiting = reply.data is { } state ? state.requests + state.gifts : 0;
        if (!reply.IsOk) OnCheckServer?.Invoke();
        else if (waiting > 0) UpdateMessangesCount?.Invoke(waiting + (RequestsManager.Instance?.requests.Count ?? 0));
    });

    public void DelayedCheckServer(float time)
    {
        nextPoll?.Stop();
        nextPoll = Run(CheckAfter(time));
    }

    Steps CheckAfter(float time)
    {
        yield return Wait.Seconds(time);
        CheckServer();
    }
}
