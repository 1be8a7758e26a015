/*
 * Answers web requests from memory, so that windows with friends can be pictured without a real
 * server. Send picks a reply by the last part of the request's path, while Person and Scores hand
 * out ready objects without any request. Both ways start from the same numbered people, so that
 * one index gives the same id, name and picture everywhere.
 */
using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>A server that knows a few friends and their gifts, and answers nothing else.</summary>
sealed class MadeUpFriends : IHttp
{
    public const string Address = "http://127.0.0.1/";
    public const string OwnId = "me";

    /// <summary>Short ones, and one as long as a name gets.</summary>
    public static readonly string[] Names = ["Ada", "Bartholomew", "Cleo", "Dmitri", "Esme", "Wilhelmina Moss-Thistlew", "Gus", "Hana", "Ivo"];

    public bool Online => true;

    public static FacebookActions.FriendInfo Person(int index) =>
        new() { Id = IdOf(index), Name = NameOf(index), FirstName = NameOf(index), GameName = NameOf(index), PictureUrl = PictureOf(index) };

    /// <summary>
    /// Places the player among the friends: index 3 has 31250 - 9510 = 21740 and index 4 has 18570,
    /// so 21400 comes fifth of ten.
    /// </summary>
    public static ScoreResponse.ScoreData Scores(int level) => new()
    {
        myscore = $"0__{level}:21400",
        listscoreItem = [.. Names.Select((_, i) => new ScoreResponse.ScoreItem { facebookid = IdOf(i), score = $"0__{level}:{31250 - 3170 * i}" })],
    };

    public void Send(HttpRequest request, Action<HttpResult> done)
    {
        // One path serves two kinds of incoming gifts, and the word in the body tells them apart:
        // friend1 sends the one, friend5 the other.
        var asksForRequests = request.Body is { } body && Encoding.UTF8.GetString(body).Contains("requests");
        var data = request.Url.Segments[^1] switch
        {
            "me" => Profile(OwnId, "Robin", Avatars.AddressOf(Avatars.Count)),
            "friends" => $$"""{"data":[{{string.Join(',', Names.Select((name, i) => Profile(IdOf(i), name, PictureOf(i))))}}]}""",
            ConstantsNetwork.GIFTS_INCOMING => $$"""[{"user":"{{IdOf(asksForRequests ? 1 : 5)}}"}]""",
            "gifts.sendedlist" => "[]",
            _ => null,
        };
        var reply = $$"""{"status":"{{GameServerResponseStatuses.STATUS_OK}}","data":{{data}}}""";
        done(data is null ? HttpResult.Failure("Only the friends answer") : new HttpResult(200, Encoding.UTF8.GetBytes(reply)));
    }

    static string IdOf(int index) => $"friend{index}";

    static string NameOf(int index) => Names[index % Names.Length];

    /// <summary>
    /// Picture numbers begin at 1: index 0 gives 1, and after Avatars.Count they start over.
    /// </summary>
    static string PictureOf(int index) => Avatars.AddressOf(index % Avatars.Count + 1);

    static string Profile(string id, string name, string picture) => new JsonTree().Add("id", id).Add("name", name).Add("first_name", name)
        .Add("picture", new JsonTree().Add("data", new JsonTree().Add("url", picture))).ToString();
}
