using System.Linq;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading.Tasks;

namespace Brisvale.Game.Tests;

/// <summary>
/// The line to a real server. Sending waits for the answer, so that it arrives in the next frame whatever the machine's speed.
/// A test can listen, hold answers back, or answer in the server's place.
/// </summary>
sealed class TestLine : IHttp
{
    readonly NetworkHttp network = new();
    readonly List<Action> held = [];

    public bool Online { get; set; } = true;

    public List<HttpRequest> Sent { get; } = [];

    /// <summary>What it answers doesn't reach the server.</summary>
    public Func<HttpRequest, HttpResult?>? Instead { get; set; }

    /// <summary>The answers to these wait for <see cref="Release"/>.</summary>
    public Func<HttpRequest, bool>? Holds { get; set; }

    /// <summary>The last answer of the server, by path.</summary>
    public Dictionary<string, string> Heard { get; } = [];

    public IEnumerable<string> Paths => Sent.Select(PathOf);

    /// <summary>Like "state.save".</summary>
    public static string PathOf(HttpRequest request) => request.Url.AbsolutePath.Split('/', 3)[2];

    public static HttpResult Answer(string text, int code = 200) => new(code, Encoding.UTF8.GetBytes(text));

    public List<JsonTree> BodiesOf(string path) => [.. Sent.Where(x => PathOf(x) == path).Select(x => JsonTree.Parse(Encoding.UTF8.GetString(x.Body!))!)];

    public void Cut(string path) => Instead = request => PathOf(request) == path ? HttpResult.Failure("cut") : null;

    /// <summary>The server hears the next such request, but its answer gets lost.</summary>
    public void Lose(string path) => Instead = request =>
    {
        if (PathOf(request) != path) return null;
        Instead = null;
        Exchange(request);
        return HttpResult.Failure("lost");
    };

    /// <summary>As another server would answer.</summary>
    public void Change(string path, Action<JsonObject> change) => Instead = request =>
    {
        if (PathOf(request) != path) return null;
        var reply = JsonNode.Parse(Exchange(request).Body)!;
        change(reply["data"]!.AsObject());
        return Answer(reply.ToJsonString());
    };

    public void Release()
    {
        Holds = null;
        held.ForEach(answer => answer());
        held.Clear();
    }

    public void Send(HttpRequest request, Action<HttpResult> done)
    {
        Sent.Add(request);
        var result = Online ? Instead?.Invoke(request) ?? Exchange(request) : HttpResult.Failure("no network");
        if (Holds?.Invoke(request) == true) held.Add(() => done(result));
        else done(result);
    }

    HttpResult Exchange(HttpRequest request)
    {
        var answer = new TaskCompletionSource<HttpResult>();
        network.Send(request, answer.SetResult);
        Heard[PathOf(request)] = Encoding.UTF8.GetString(answer.Task.Result.Body);
        return answer.Task.Result;
    }
}
