using System.Net.Http;
using System.Security.Cryptography;
using System.Text;

namespace Brisvale.Builder.Roaming;

/// <summary>Somebody on another computer. They speak to the server by hand, since only one game runs in a process.</summary>
sealed class Friend
{
    static readonly HttpClient Web = new();

    readonly World world;
    readonly string asPerson, session;

    public Friend(World world, string name)
    {
        this.world = world;
        var person = Ask("social/login", "", new JsonTree().Add("name", name).Add("password", name).Add("picture", "avatars/1"));
        asPerson = $"Facebook {person["token"]!.Text};{person["id"]!.Text}";
        var login = Ask("v2/link.login", "", new JsonTree().Add("facebook", person["token"]!.Text).Add("device", name));
        (session, Code) = (login["session"]!.Text, login["inviteCode"]!.Text);
    }

    public string Code { get; }

    /// <param name="to">The other's id on the social network.</param>
    /// <param name="isAsk">Asks for a life in place of sending one.</param>
    public void Send(string to, bool isAsk) =>
        Ask("v2/gifts.send", asPerson, new JsonTree().Add("to", JsonTree.List([to])).Add("requests", isAsk));

    /// <summary>Comes by that player's invitation.</summary>
    public void Enter(string code) => Ask("v2/invite.claimreward", $"Session {session}", new JsonTree().Add("inviteUseId", code).Add("myGameName", "Guest"));

    /// <summary>The data of the reply, which has to be "ok".</summary>
    JsonTree Ask(string path, string authorization, JsonTree body)
    {
        var bytes = Encoding.UTF8.GetBytes(body.ToString());
        using var request = new HttpRequestMessage(HttpMethod.Post, world.Address + path) { Content = new ByteArrayContent(bytes) };
        request.Headers.TryAddWithoutValidation("Authorization", authorization);
        request.Headers.Add("X-Signature", Convert.ToBase64String(HMACSHA1.HashData(Encoding.UTF8.GetBytes(world.SigningKey), bytes)));
        using var response = Web.Send(request);
        using var content = response.Content.ReadAsStream();
        var buffer = new byte[response.Content.Headers.ContentLength ?? 64_000];
        var text = Encoding.UTF8.GetString(buffer, 0, content.ReadAtLeast(buffer, buffer.Length, throwOnEndOfStream: false));
        return JsonTree.Parse(text) is { } reply && reply["status"]?.Text == "ok" ? reply["data"]! : throw new InvalidOperationException($"{path}: {text}");
    }
}
