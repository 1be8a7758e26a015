namespace Brisvale.LocalServer;

/// <summary>What people see of themselves and of each other.</summary>
public sealed class Profiles(Database db)
{
    const int MostFriends = 200;

    public void Serve(Api api)
    {
        api.Post("social/me", Access.Social, call => db.Rows($"SELECT id, name, picture FROM people WHERE id = {call.Person}", Person).Single());
        api.Post("social/me/friends", Access.Social, Friends);
    }

    /// <summary>On a crowded server: whoever has left the player something, then the newest people.</summary>
    object Friends(Call call) => new
    {
        data = db.Rows($"""
            SELECT id, name, picture FROM people WHERE id != {call.Person}
            ORDER BY id IN (SELECT sender FROM messages WHERE receiver = {call.Person}) DESC, rowid DESC LIMIT {MostFriends}
            """, Person),
        summary = new { total_count = db.Number($"SELECT count(*) - 1 FROM people") },
    };

    static object Person(Microsoft.Data.Sqlite.SqliteDataReader row) => new
    {
        id = row.GetString(0),
        name = row.GetString(1),
        first_name = row.GetString(1),
        picture = new { data = new { url = row.GetString(2), is_silhouette = false } },
    };
}
