using System.Security.Cryptography;

namespace Brisvale.LocalServer;

/// <summary>Logins, and the end of an account.</summary>
public sealed class Accounts(Database db, SocialNetwork social, Settings settings)
{
    const string SocialService = "facebook";
    const long Day = 24 * 60 * 60 * 1000;

    /// <summary>So long a session that nobody uses is still a login. An open game asks every few minutes.</summary>
    const long Unused = 7 * Day;

    public void Serve(Api api)
    {
        api.Post("v2/link.login", Access.Signed, call => db.Atomically(() => LogIn(call.Body)));
        api.Post("v2/link.service", Access.Bearer | Access.Signed, Link);
        api.Post("v2/data.remove", Access.Session | Access.Signed, Remove);
        api.Post("v2/facebook.myinfo", Access.Session | Access.Signed, OwnInfo);
        api.Post("v2/facebook.userinfo", Access.Session | Access.Signed, call => InfoOf(call.Body.Text("facebookId")));
    }

    public long? OfToken(string token) => db.Number($"SELECT account FROM tokens WHERE digest = {Secrets.Digest(token)}");

    public long? OfSession(string session)
    {
        var (digest, now) = (Secrets.DigestOfSession(session), db.Now);
        var (account, time) = db.Rows(
            $"SELECT account, time FROM sessions JOIN logins ON session = digest WHERE digest = {digest} AND device IS NOT NULL AND time > {now - Unused}",
            row => ((long?)row.GetInt64(0), row.GetInt64(1))).FirstOrDefault();
        // Once a day is enough, and spares most requests a write.
        if (account is not null && time < now - Day) db.Run($"UPDATE logins SET time = {now} WHERE session = {digest}");
        return account;
    }

    /// <summary>Also by any session that the account has ever had: an older game shows that, and friends may have noted one.</summary>
    public long? OfInviteCode(string code) => db.Number($"""
        SELECT account FROM codes WHERE code = {code}
        UNION ALL SELECT account FROM sessions WHERE digest IN ({Secrets.Digest(code)}, {Secrets.DigestOfSession(code)})
        """);

    /// <summary>
    /// The person's account goes before the device's; the game sees by the token that it is another one. Who is new here gets the device's
    /// account, unless it is somebody's already.
    /// </summary>
    object LogIn(Body body)
    {
        var (device, token) = (body.Text("device"), body.OptionalText("token"));
        // A social login that is no longer good doesn't keep the player from the device's account.
        var person = social.OfToken(body.OptionalText(SocialService));
        var own = OfToken(token);
        var linked = person is null ? null : social.AccountOf(person);
        var isTaken = person is not null && own is not null && linked != own && social.IsOfSomebodyElse(own.Value, person);
        var account = linked ?? (isTaken ? null : own) ?? Open();
        if (account != own)
        {
            // A device whose account is gone keeps its token for the new one: the game has no way to give it up. Unless the new one is somebody's:
            // the town there may be another player's.
            if (person is not null || own is not null || !Secrets.LooksLikeToken(token)) token = Secrets.NewToken();
            db.Run($"INSERT INTO tokens VALUES ({Secrets.Digest(token)}, {account})");
        }

        if (person is not null)
        {
            social.Link(person, account);
            social.NoteDevice(person, device);
        }

        var session = Secrets.NewNumber();
        db.Run($"UPDATE sessions SET device = NULL WHERE device = {device} AND account IN ({account}, {own})");
        db.Run($"INSERT INTO sessions VALUES ({Secrets.DigestOfSession(session)}, {account}, {device})");
        db.Run($"INSERT INTO logins VALUES ({Secrets.DigestOfSession(session)}, {db.Now}, {person})");
        return new { id = account.ToString(), token, session, inviteCode = InviteCodeOf(account), reason = person is null ? "" : SocialService, ab = settings.TestGroups };
    }

    string InviteCodeOf(long account)
    {
        db.Run($"INSERT OR IGNORE INTO codes VALUES ({account}, {Secrets.NewNumber()})");
        return db.Text($"SELECT code FROM codes WHERE account = {account}")!;
    }

    /// <summary>The number is drawn: counting from 1 would give one player another's, once the server was emptied.</summary>
    long Open()
    {
        while (true)
        {
            var id = RandomNumberGenerator.GetInt32(1, int.MaxValue);
            if (db.Run($"INSERT OR IGNORE INTO accounts (id) VALUES ({id})") > 0) return id;
        }
    }

    object? Link(Call call)
    {
        if (call.Body.Text("service") != SocialService) throw Refusal.BadRequest("there is no such service");
        social.Link(social.OfToken(call.Body.Text("token")) ?? throw Refusal.Unauthorized(), call.Account);
        return null;
    }

    /// <summary>What lies under a name stays, unless that person is signed in and nobody else plays in it, too.</summary>
    object? Remove(Call call)
    {
        if (!call.Body.IsNull) throw Refusal.BadRequest("the body must be null");
        var session = Secrets.DigestOfSession(call.Session);
        var person = db.Text($"SELECT person FROM logins WHERE session = {session}");
        if (db.Number($"SELECT count(*) FROM people WHERE account = {call.Account} AND id IS NOT {person}") > 0)
        {
            db.Run($"DELETE FROM sessions WHERE digest = {session} OR digest IN (SELECT session FROM logins WHERE person = {person})");
            db.Run($"DELETE FROM people WHERE id = {person}");
        }
        else
        {
            db.Run($"DELETE FROM accounts WHERE id = {call.Account}");
        }

        db.ScrubAfterwards();
        return null;
    }

    /// <summary>The profile isn't kept: the social network here has all that others see of it.</summary>
    object OwnInfo(Call call) => InfoOf(call.Body.Text("facebookID"));

    object InfoOf(string person) =>
        db.Rows($"SELECT a.id, a.name FROM accounts a JOIN people p ON p.account = a.id WHERE p.id = {person}",
            row => new { facebookId = person, userId = row.GetInt64(0), gameName = row.GetString(1) }).FirstOrDefault()
        ?? throw Refusal.NotFound("that person doesn't play");
}
