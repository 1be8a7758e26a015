namespace Brisvale.LocalServer;

/// <summary>A newcomer enters a friend's code, once, and both get a reward.</summary>
public sealed class Invites(Database db, Accounts accounts)
{
    const int Claimed = 0;
    const int NoSuchCode = 10001;
    const int HostIsOwnGuest = 10002;

    /// <summary>Of whom a host ever hears. Each takes room in their save for good, and anybody can make guests up.</summary>
    public const int MostTold = 100;

    public void Serve(Api api)
    {
        api.Post("v2/invite.claimreward", Access.Session | Access.Signed, call => new { code = Claim(call) });
        api.Post("v2/invite.list", Access.Session, List);
    }

    int Claim(Call call)
    {
        if (accounts.OfInviteCode(call.Body.Text("inviteUseId").Trim()) is not { } host || host == call.Account) return NoSuchCode;
        if (HostOf(host) == call.Account) return HostIsOwnGuest;
        var isNew = db.Run($"""
            INSERT OR IGNORE INTO invites (guest, host, name, told)
            SELECT {call.Account}, id, {Names.Clean(call.Body.Text("myGameName"))}, guests >= {MostTold} FROM accounts WHERE id = {host}
            """) > 0;
        if (isNew) db.Run($"UPDATE accounts SET guests = guests + 1 WHERE id = {host}");
        // The same code again is a game that missed the reply.
        return HostOf(call.Account) == host ? Claimed : throw Refusal.OnlyOnce("a code was entered before");
    }

    /// <summary>
    /// The game rewards each entry. A save that tells whom it has thanked gets the others again and again, since a reply may be lost;
    /// for any other each is listed only once.
    /// </summary>
    object List(Call call)
    {
        var guests = db.Rows(
            $"""
            SELECT guest, person, person_name, picture, i.name FROM invites i JOIN players ON id = guest
            WHERE host = {call.Account} AND NOT told AND guest NOT IN
              (SELECT value FROM saves, json_each(state, '$.requestData.thankedGuests') WHERE account = {call.Account})
            """,
            row => new
            {
                userID = row.GetInt64(0),
                facebookID = row.GetString(1),
                facebookFirstName = row.GetString(2),
                facebookIconUrl = row.GetString(3),
                gameName = row.GetString(4),
            });
        db.Run($"""
            UPDATE invites SET told = 1 WHERE host = {call.Account} AND NOT EXISTS
              (SELECT 1 FROM saves WHERE account = {call.Account} AND json_type(state, '$.requestData.thankedGuests') = 'array')
            """);
        return new { listInvitedListFriendInfo = guests };
    }

    long? HostOf(long guest) => db.Number($"SELECT host FROM invites WHERE guest = {guest}");
}
