using System.Net;
using System.Net.Sockets;

namespace Bench.Journey;

/// <summary>What reports, saves and the server's answers cost the frames of a player in the town. Nothing is drawn.</summary>
sealed class Requests(string data, string? server)
{
    const int Reports = 100;

    readonly Player player = new(card: null, data);

    public void Measure()
    {
        player.Game.Http = new NetworkHttp { LoopbackIsEnough = true };
        player.Game.OnStart = () =>
        {
            IAnalyticsSdk.Current = new AnalyticsLog();
            if (server is not null) ResourceManager.GetGeneralSettings().SetBaseURL(server);
        };
        // Frames take their time, so that answers can come; the login has to come before the game's patience ends.
        player.Stepped += _ => Thread.Sleep(GameController.HasInstance ? 2 : 50);
        player.Game.EnterTown();
        player.Game.SkipOpening();
        player.Game.Play(2);

        int waiting = AnalyticsController.Instance!.Waiting.Count;
        string where = server is null ? "without a server" : "with a server";
        Result.AtMost($"the largest report, {where}, median", Enumerable.Range(0, Reports).Select(_ => Report()).ToList().Median(), 0.1, "ms");
        if (server is null) return;
        if (!GameServer.Instance.IsOnline || AnalyticsController.Instance.Waiting.Count > waiting)
            throw new InvalidOperationException("The server took no reports.");
        Result.AtMost("slowest frame with saves and reports under way", SlowestFrame(), 16, "ms", "by the wall clock");

        using var silent = new TcpListener(IPAddress.Loopback, 0);
        silent.Start();
        ResourceManager.GetGeneralSettings().SetBaseURL($"http://{silent.LocalEndpoint}/");
        Result.AtMost("the same with a server that never answers", SlowestFrame(), 16, "ms", "by the wall clock");
    }

    /// <summary>Milliseconds of the call.</summary>
    double Report()
    {
        var level = new TrackLevelData { levelId = 55 };
        Frame before = Frame.SoFar;
        AnalyticsController.Instance!.TrackLevelComplete(level);
        Frame taken = Frame.SoFar - before;
        player.Game.Step(3);
        return taken.Cpu;
    }

    double SlowestFrame()
    {
        double slowest = 0;
        void Add(Frame frame) => slowest = Math.Max(slowest, frame.Wall);
        // The frame under way holds the bench's own sums.
        player.Game.Step();
        player.Stepped += Add;
        for (var i = 0; i < 20; i++)
        {
            player.Game.Game.AddCoins(1, ignoreSave: false);
            Report();
            player.Game.Step(10);
        }

        player.Stepped -= Add;
        return slowest;
    }
}
