namespace Brisvale.LocalServer;

/// <summary>What the game tells of itself.</summary>
public sealed class Reports(Database db)
{
    /// <summary>In letters; the game's longest has less than 500.</summary>
    const int LongestEvent = 2000;

    /// <summary>Of one account; older ones go.</summary>
    const int Most = 1000;

    public void Serve(Api api)
    {
        api.Post("v2/analytics.upload", Access.Session | Access.Signed, call => Keep(call, call.Body.Text("eventname")));
        api.Post("v2/applicationpause.state", Access.Session | Access.Signed, call => Keep(call, call.Body.Flag("state") ? "paused" : "resumed"));
        // Nothing here reaches a player who isn't playing, so the wish is only noted.
        api.Post("v2/notifications.enqueue", Access.Session | Access.Social | Access.Signed, call => Keep(call, "notify " + call.Body.Text("template")));
    }

    object? Keep(Call call, string name)
    {
        var body = call.Body.Json;
        if (body.Length > LongestEvent) throw Refusal.BadRequest("the event is too long");
        db.Run($"INSERT INTO reports SELECT id, {db.Now}, {name}, {body} FROM accounts WHERE id = {call.Account}");
        db.Run($"""
            DELETE FROM reports WHERE account = {call.Account}
              AND rowid <= (SELECT rowid FROM reports WHERE account = {call.Account} ORDER BY rowid DESC LIMIT 1 OFFSET {Most})
            """);
        return null;
    }
}
