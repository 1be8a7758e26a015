/*
 * Checks Http replies with the test class itself as the platform's HTTP side: Send only stores a
 * request with its callback, and a test answers by calling that callback, so nothing goes over a
 * network. Replies are settled when the app is stepped, which Pass does in frames of one second.
 * Further tests check JsonTree text and Texture pictures, both for what comes back unchanged and
 * for what is refused.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Engine.Tests;

public sealed class NetworkTests : IHttp, IDisposable
{
    readonly List<(HttpRequest Request, Action<HttpResult> Done)> sent = [];
    readonly App app;

    /// <summary>
    /// Created here and not in the field's initialiser, which can't use this.
    /// </summary>
    public NetworkTests() => app = new App(new Platform { Http = this });

    bool IHttp.Online => true;

    public void Dispose() => app.Dispose();

    void IHttp.Send(HttpRequest request, Action<HttpResult> done) => sent.Add((request, done));

    [Theory]
    [InlineData("silent", true)]
    [InlineData("aborted", true)]
    [InlineData("status 500", false)]
    public void A_request_is_answered_once_in_a_later_frame(string fate, bool fails)
    {
        var answers = 0;
        var reply = Http.Get("https://example.org/");
        reply.OnDone = _ => answers++;
        if (fate == "aborted") reply.Abort();
        if (fate == "status 500") sent[0].Done(new HttpResult(500, [65]));
        // Neither the abort nor the answer may call OnDone at once; it waits for a frame, so a
        // caller can set it after Get returns.
        Assert.Equal(0, answers);

        // Long enough for the silent request to be given up. The late answer and the abort after
        // it must change nothing. Status 500 isn't a failure here: its byte 65 arrives as the text
        // A.
        Pass(32);
        sent[0].Done(new HttpResult(200, []));
        reply.Abort();
        Pass(1);
        Assert.Equal((1, fails, fails ? "" : "A"), (answers, reply.Failed, reply.Text));
    }

    [Fact]
    public void A_slow_download_isnt_given_up_while_it_moves()
    {
        var reply = Http.Get("https://example.org/");
        for (var i = 1; i <= 4; i++)
        {
            // 80 s in all, far more than the 32 s after which a silent request has failed; each
            // report of progress starts the waiting anew.
            Pass(20);
            sent[0].Request.Progressed!(i / 8f);
        }

        Assert.Equal((false, 0.5f), (reply.Done, reply.Progress));
    }

    /// <summary>
    /// Plain http goes only to this machine or to private addresses. The fourth case lies just past
    /// a private range, whose second number ends at 31. A refused request never reaches Send, and
    /// its reply has failed after one frame.
    /// </summary>
    [Theory]
    [InlineData("http://localhost:5180/", true)]
    [InlineData("http://192.168.1.7/", true)]
    [InlineData("http://[::1]/", true)]
    [InlineData("http://172.32.0.1/", false)]
    [InlineData("http://example.org/", false)]
    [InlineData("file:///etc/passwd", false)]
    [InlineData("", false)]
    public void Plain_http_stays_in_the_local_network(string url, bool goes)
    {
        var reply = Http.Get(url);
        Pass(1);
        Assert.Equal((goes, !goes), (sent.Count == 1, reply.Failed));
    }

    [Fact]
    public void A_json_tree_keeps_order_and_kinds()
    {
        Assert.Equal("null", new JsonTree().ToString());
        // The float 2 is written as 2.0, so it stays apart from the int 2.
        var text = new JsonTree().Add("z", 2).Add("a", 2f).Add("ä", "\"").Add("list", JsonTree.List(["7"])).ToString();
        Assert.Equal("""{"z":2,"a":2.0,"ä":"\"","list":["7"]}""", text);
        var tree = JsonTree.Parse(text)!;
        Assert.Equal((7, null), (tree["list"]!.Items.Single().Int, tree["z"]!["below"]));
        // Refused are empty text, text without its last brace, a key given twice, and half of a
        // surrogate pair.
        Assert.All(["", text[..^1], """{"a":1,"a":2}""", """["\ud800"]"""], bad => Assert.Null(JsonTree.Parse(bad)));
    }

    [Fact]
    public void A_picture_comes_back_from_its_file_and_rubbish_gives_none()
    {
        var file = new Texture(2, 1, [255, 0, 0, 255, 0, 90, 200, 255]).Png();
        Assert.Equal(file, Texture.From(file)!.Png());
        // A PNG's signature and header take 33 bytes, so this cut falls in what follows them.
        Assert.Null(Texture.From(file.AsSpan(0, 45)));
        Assert.Null(Texture.From("<html>"u8));
        Assert.Null(Texture.From(new Texture(5000, 1, new byte[20000]).Png()));
    }

    [Fact]
    public void A_small_picture_unpacks_to_no_more_than_its_size_says()
    {
        // The rows of a large picture under the head of one that has a single pixel.
        var file = new Texture(4000, 4000, new byte[4000 * 4000 * 4]).Png();
        // Bytes 16 to 23 hold width and height, four bytes each with the highest first, so a 1 in
        // the last byte of each makes the size 1 by 1.
        file.AsSpan(16, 8).Clear();
        file[19] = file[23] = 1;
        var before = GC.GetAllocatedBytesForCurrentThread();

        Assert.Equal((1, 1), (Texture.From(file)!.Width, Texture.From(file)!.Height));

        // Unpacking all rows would take 64 million bytes; two readings together have to stay under
        // 3 million.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 3_000_000);
    }

    void Pass(int seconds)
    {
        while (seconds-- > 0) app.Step(1);
    }
}
