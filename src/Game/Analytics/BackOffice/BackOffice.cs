using Brisvale.Game;

namespace BackOfficeSDK;

/// <summary>The way out for events: first to the game server, and once that has taken them, to the analytics service.</summary>
public static class BackOffice
{
    public enum Outcome
    {
        Taken,
        Refused,
        NoAnswer,
    }

    /// <summary>Tells the analytics service who plays.</summary>
    public static string GameUserId
    {
        set => Tell(sdk =>
        {
            sdk.SetUserId(value);
            sdk.LogEvent("login");
        });
    }

    public static bool CanUpload => Http.Online;

    public static void AppOpen(string appId, string gameUserId = "") =>
        Tell(sdk => sdk.LogEvent(MethodNames.AppOpen, ("appId", appId), ("gameUserId", gameUserId), ("text", Device.Graphics)));

    public static void Purchase(double price, string currency, string productId) =>
        Tell(sdk => sdk.LogEvent(MethodNames.Purchase, ("price", price), ("currency", currency), ("productId", productId)));

    public static void SendEvent(string eventName, CustomParams? param, bool testServer) => SendEventForce(eventName, param, testServer);

    /// <summary>What doesn't arrive waits in the queue. An event without parameters is none of the server's business.</summary>
    public static void SendEventForce(string eventName, CustomParams? param, bool testServer)
    {
        if (param == null || !HasServer(testServer)) LogEvent(eventName, param);
        else if (!CanUpload) Queue();
        else Upload(eventName, param, testServer, outcome => Queue(outcome));

        void Queue(Outcome outcome = Outcome.NoAnswer)
        {
            if (outcome != Outcome.Taken && AnalyticsController.Instance is { } analytics) analytics.EnterOfflineData(eventName, param, testServer);
        }
    }

    /// <summary>One try.</summary>
    public static void Upload(string eventName, CustomParams param, bool testServer, Action<Outcome> done)
    {
        if (!HasServer(testServer))
        {
            done(Outcome.Refused);
            return;
        }

        if (testServer) GameServer.Instance.UploadAnalyticsTestData(Body, Answered);
        else GameServer.Instance.UploadAnalytics(Body, Answered);

        // PERF: most of what a report costs, and done off the frame. The parameters don't change any more.
        JsonTree Body() => new JsonTree()
            .Add("eventname", eventName)
            .Add("stringmap", CustomParams.UploadText(param.StringMap()))
            .Add("longmap", CustomParams.UploadText(param.LongMap()))
            .Add("doublemap", CustomParams.UploadText(param.DoubleMap()));

        void Answered(BaseServerResponce reply)
        {
            if (reply.IsOk) LogEvent(eventName, param);
            done(reply.IsOk ? Outcome.Taken : reply.NoAnswer ? Outcome.NoAnswer : Outcome.Refused);
        }
    }

    static bool HasServer(bool testServer) =>
        testServer ? ResourceManager.GetGeneralSettings().GetBaseTestServerURL().Length > 0 : GameServer.HasAddress;

    static void LogEvent(string eventName, CustomParams? param) => Tell(sdk =>
    {
        var all = new List<(string, object)>();
        if (param != null)
        {
            foreach (var (key, value) in param.DoubleMap()) all.Add((key, value));
            foreach (var (key, value) in param.LongMap()) all.Add((key, value));
            foreach (var (key, value) in param.StringMap()) all.Add((key, value ?? ""));
        }

        sdk.LogEvent(eventName, all.ToArray());
    });

    static void Tell(Action<IAnalyticsSdk> call)
    {
        if (IAnalyticsSdk.Current is not { } sdk) return;
        try
        {
            call(sdk);
        }
        catch (Exception e)
        {
            // A report is never worth a broken game.
            Log.Error($"The analytics service failed: {e.Message}");
        }
    }
}

/// <summary>What the back office can be asked for; the first two are also names of events.</summary>
public static class MethodNames
{
    public const string AppOpen = "appOpen";
    public const string Purchase = "purchase";
    public const string SetGameUserId = "setGameUserId";
    public const string SendEvent = "sendEvent";
}
