namespace Brisvale.LocalServer;

/// <summary>Lives that friends send each other, and their asks for one. With "requests" in its body, a request is about asks.</summary>
public sealed class Gifts(Database db, SocialNetwork social, Profiles profiles)
{
    /// <summary>From one friend for another. Who has so many waiting lacks no lives, and one who never looks stores no end of them.</summary>
    const int MostOfOne = 100;

    /// <summary>Of one receiver; a game keeps no more.</summary>
    const int MostTickets = 100;

    /// <summary>Of one sender; more than a player's friends can hold.</summary>
    const int Most = MostOfOne * Profiles.MostFriends;

    public void Serve(Api api)
    {
        api.Post("v2/gifts.list", Access.Social, List);
        api.Post("v2/gifts.send", Access.Social, Send);
        api.Post("v2/gifts.accept", Access.Social, Accept);
        api.Post("v2/gifts.sendedlist", Access.Social, ListSent);
    }

    /// <summary>Each life and each ask is an entry.</summary>
    object List(Call call) => profiles.Waiting(call.Person, call.Body.Flag("requests"))
        .SelectMany(friend => Enumerable.Repeat(new { user = friend.Friend }, friend.Count));

    object ListSent(Call call) => db.Rows(
        $"SELECT receiver, time FROM lives_sent WHERE sender = {call.Person}",
        row => new { user = row.GetString(0), unixtime = row.GetString(1) });

    object? Send(Call call)
    {
        var isAsk = call.Body.Flag("requests");
        var friends = call.Body.Texts("to").FindAll(friend => friend != call.Person && social.Knows(friend));
        if (friends.Count == 0) throw Refusal.NotFound("none of them is a friend");
        if (db.Number($"SELECT count(*) FROM messages WHERE sender = {call.Person}") + friends.Count > Most)
            throw Refusal.TooMany("too much waits for its receivers");
        foreach (var friend in friends)
        {
            // Asking twice is one ask; two lives are two.
            if (isAsk) db.Run($"DELETE FROM messages WHERE sender = {call.Person} AND receiver = {friend} AND is_ask");
            else db.Run($"INSERT OR REPLACE INTO lives_sent VALUES ({call.Person}, {friend}, {db.Now / 1000})");
            db.Run($"""
                INSERT INTO messages SELECT {call.Person}, {friend}, {isAsk}
                WHERE (SELECT count(*) FROM messages WHERE sender = {call.Person} AND receiver = {friend} AND is_ask = {isAsk}) < {MostOfOne}
                """);
        }

        return null;
    }

    /// <summary>Takes one of each sender. The game adds a life for "ok", so all must be there; or its ticket has been here before.</summary>
    object? Accept(Call call)
    {
        if (call.Body.OptionalText("ticket") is { Length: > 0 } ticket && !IsNew(ticket, call.Person)) return null;
        var isAsk = call.Body.Flag("requests");
        foreach (var sender in call.Body.Texts("from"))
        {
            var taken = db.Run($"""
                DELETE FROM messages WHERE rowid =
                  (SELECT min(rowid) FROM messages WHERE sender = {sender} AND receiver = {call.Person} AND is_ask = {isAsk})
                """);
            if (taken == 0 && !isAsk) throw Refusal.NotFound("no such life waits");
        }

        return null;
    }

    bool IsNew(string ticket, string receiver)
    {
        if (db.Run($"INSERT OR IGNORE INTO lives_taken VALUES ({receiver}, {ticket})") == 0) return false;
        db.Run($"""
            DELETE FROM lives_taken WHERE rowid IN
              (SELECT rowid FROM lives_taken WHERE receiver = {receiver} ORDER BY rowid DESC LIMIT -1 OFFSET {MostTickets})
            """);
        return true;
    }
}
