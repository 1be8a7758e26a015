using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>What friends bring: lives, their thanks for an invitation, and the reward for a code of theirs.</summary>
sealed partial class Ledger
{
    /// <summary>So many have come by the code of that account.</summary>
    readonly Dictionary<string, int> guests = [];

    /// <summary>The accounts that have entered a friend's code.</summary>
    readonly HashSet<string> invited = [];

    /// <summary>Each life that the server has given away, by its ticket, with the person who got it.</summary>
    readonly Dictionary<string, string> lives = [];

    /// <summary>By account. A town that never reached the server has them on the device where it was played.</summary>
    readonly Dictionary<string, int> thanks = [];

    (int Lives, int Next) lastHearts;
    int lastGuests;

    /// <summary>A friend has entered that player's code.</summary>
    public void NoteGuest(string code) => guests[accounts[code]] = guests.GetValueOrDefault(accounts[code]) + 1;

    void NoteLife(JsonTree request, string authorization)
    {
        if (request["ticket"] is not { } ticket) return;
        lives[ticket.Text] = authorization.Split(';')[^1];
        device.Lives.Add(ticket.Text);
    }

    /// <summary>Lives that have come into the record since the last frame; each has to make one more.</summary>
    /// <param name="inInbox">Those for which there was no room are there, and maybe a gift of the game's own.</param>
    int FollowLives(int inInbox)
    {
        var progress = game.Progress;
        var now = (Lives: progress.Hearts, Next: progress.NextHeartRecoveryTime);
        var come = record!.requestData.receivedLives.Count(ticket => book.Lives.Add(ticket) & device.Lives.Remove(ticket));
        if (record.requestData.receivedLives.Find(ticket => !lives.ContainsKey(ticket)) is { } unknown) inspector.Fault($"nobody sent the life {unknown}");
        // The clock may bring another one in the same frame.
        var more = now.Lives - lastHearts.Lives + inInbox;
        if (come > 0 && !isFirstLook && (more < come || more > come && now.Next == lastHearts.Next)) inspector.Fault($"{come} lives of friends made {more} more");
        lastHearts = now;
        return come;
    }

    /// <summary>Thanks that have come since the last frame; each is a gift in the inbox.</summary>
    int FollowGuests(Goods gain)
    {
        var thanked = record!.requestData.thankedGuests;
        var come = last is null ? 0 : thanked.Count - lastGuests;
        lastGuests = thanked.Count;
        if (!ActionManager.IsPlaying) book.Guests = lastGuests;
        if (come > 0) thanks[GameServer.Instance.GetActualId] = thanks.GetValueOrDefault(GameServer.Instance.GetActualId) + come;
        if (come > 0 && come > gain.InInbox) inspector.Fault($"{come} friends have said thanks, and {gain.InInbox} gifts have come");
        // In a copy of a town, those of that one are known, too; after a copy of the folder was put back, some say it again.
        if (come > 0 && Math.Min(thanked.Distinct().Count(), thanks[GameServer.Instance.GetActualId]) > guests.GetValueOrDefault(GameServer.Instance.GetActualId)) inspector.Fault("somebody said thanks who wasn't invited");
        return come;
    }

    /// <summary>Once for each account.</summary>
    bool TakeCodeReward(Goods gain) =>
        gain.Equals(Goods.OfInvitation) && !book.HasEnteredCode && invited.Contains(GameServer.Instance.GetActualId) && (book.HasEnteredCode = true);

    void CloseFriends()
    {
        var missing = device.Lives.Count(ticket => lives[ticket] == FacebookActions.GetUserId());
        if (missing > 0) inspector.Fault($"{missing} lives of friends never came");
        var came = guests.GetValueOrDefault(GameServer.Instance.GetActualId);
        if (lastGuests != came && thanks.GetValueOrDefault(GameServer.Instance.GetActualId) < came)
            inspector.Fault($"{came} friends have come by the player's code, and {lastGuests} have said thanks");
    }
}
