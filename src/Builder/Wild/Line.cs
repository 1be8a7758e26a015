using System.Threading.Tasks;

namespace Brisvale.Builder.Roaming;

/// <summary>
/// The line from the player to the server, and what can be wrong with it. Sending waits for the server, so that its answer
/// arrives in the next frame whatever the machine's speed.
/// </summary>
sealed class Line(World world) : IHttp
{
    /// <summary>So often a game may ask the same within a minute. Wild players open many boxes, and each is saved.</summary>
    const int MostAsked = 100;

    static readonly TimeSpan Minute = TimeSpan.FromMinutes(1);

    readonly NetworkHttp network = new();
    readonly Dictionary<string, Queue<DateTime>> asked = [];

    /// <summary>Today's trouble.</summary>
    public Trouble Trouble { get; set; }

    public bool Online => Trouble != Trouble.NoNetwork;

    /// <summary>The server has got the request, and this is its answer, though the game may never hear it.</summary>
    public Action<HttpRequest, HttpResult>? Reached { get; set; }

    /// <summary>The game asks for the same thing without a pause.</summary>
    public Action<string>? Flooded { get; set; }

    /// <summary>Like "state.save".</summary>
    public static string PathOf(HttpRequest request) => request.Url.AbsolutePath.Split('/', 3)[^1];

    public void Send(HttpRequest request, Action<HttpResult> done)
    {
        var path = PathOf(request);
        Count(path);
        switch (Trouble)
        {
            case Trouble.NoNetwork or Trouble.LosesRequests:
                done(HttpResult.Failure("the line is cut"));
                break;
            case Trouble.LosesReplies:
                Exchange(request);
                done(HttpResult.Failure("the line was cut"));
                break;
            case Trouble.Silence:
                // Nobody answers until the game gives up.
                break;
            case Trouble.Refusals:
                done(new HttpResult(500, "<html>Out of order</html>"u8.ToArray()));
                break;
            case Trouble.Mismatches when path == "state.save":
                done(new HttpResult(409, """{"status":"error","code":100}"""u8.ToArray()));
                break;
            default:
                done(Exchange(request));
                break;
        }
    }

    HttpResult Exchange(HttpRequest request)
    {
        var answer = new TaskCompletionSource<HttpResult>();
        network.Send(request, answer.SetResult);
        var result = answer.Task.GetAwaiter().GetResult();
        Reached?.Invoke(request, result);
        return result;
    }

    /// <summary>Reports are many, and each is another one.</summary>
    void Count(string path)
    {
        if (path.StartsWith("analytics", StringComparison.Ordinal)) return;
        if (!asked.TryGetValue(path, out var times)) asked[path] = times = [];
        while (times.Count > 0 && times.Peek() < world.Now - Minute) times.Dequeue();
        times.Enqueue(world.Now);
        if (times.Count > MostAsked) Flooded?.Invoke(path);
    }
}

enum Trouble
{
    None,
    NoNetwork,
    LosesRequests,
    LosesReplies,
    Silence,
    Refusals,

    /// <summary>Every upload is told that another device has saved.</summary>
    Mismatches,
}
