using Microsoft.Data.Sqlite;

namespace Brisvale.LocalServer;

/// <summary>What people see of themselves and of each other.</summary>
public sealed class Profiles(Database db)
{
    public const int MostFriends = 200;

    public void Serve(Api api)
    {
        api.Post("social/me", Access.Social, call => db.Rows($"SELECT id, name, picture FROM people WHERE id = {call.Person}", Person).Single());
        api.Post("social/me/friends", Access.Social, Friends);
    }

    /// <summary>
    /// Who has left the player something, and how much of it, the oldest first. Only those who are named as friends: the game has no row for anybody
    /// else, and strangers can make up no end of people.
    /// </summary>
    public List<(string Friend, int Count)> Waiting(string person, bool asks)
    {
        var senders = db.Rows($"SELECT sender, count(*) FROM messages WHERE receiver = {person} AND is_ask = {asks} GROUP BY sender ORDER BY min(rowid)",
            row => (Friend: row.GetString(0), Count: row.GetInt32(1)));
        if (senders.Count == 0) return [];
        var friends = FriendsOf(person, row => row.GetString(0)).ToHashSet();
        return senders.FindAll(sender => friends.Contains(sender.Friend));
    }

    object Friends(Call call) => new
    {
        data = FriendsOf(call.Person, Person),
        summary = new { total_count = db.Number($"SELECT count(*) - 1 FROM people") },
    };

    /// <summary>
    /// On a crowded server, strangers can't push out those who matter. First comes whom the player has sent a life, which no stranger can bring
    /// about; then who has sent the player one, who asks for one, and the newest.
    /// </summary>
    List<T> FriendsOf<T>(string person, Func<SqliteDataReader, T> read) => db.Rows($"""
        SELECT id, name, picture FROM people WHERE id != {person}
        ORDER BY
          id IN (SELECT receiver FROM lives_sent WHERE sender = {person}) DESC,
          EXISTS (SELECT 1 FROM messages WHERE receiver = {person} AND is_ask = 0 AND sender = id) DESC,
          EXISTS (SELECT 1 FROM messages WHERE receiver = {person} AND is_ask = 1 AND sender = id) DESC,
          rowid DESC
        LIMIT {MostFriends}
        """, read);

    static object Person(SqliteDataReader row) => new
    {
        id = row.GetString(0),
        name = row.GetString(1),
        first_name = row.GetString(1),
        picture = new { data = new { url = row.GetString(2), is_silhouette = false } },
    };
}
