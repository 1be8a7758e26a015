using static Brisvale.Game.RequestInfo;

namespace Brisvale.Game;

/// <summary>
/// Lives that the player has accepted. The server gives each away once, but its answer may be lost, or the game may end before the life
/// is in a record. So each has a ticket, and the server says "ok" again to whoever shows it again.
/// </summary>
public sealed partial class MessagesManager
{
    public const string PrefsKey = "LifeTickets";

    /// <summary>More than are ever under way at once.</summary>
    const int MostReceived = 100;

    static List<string> Received => StorageController.Instance!.data.requestData.receivedLives;

    /// <summary>Takes one life of that friend off the server and grants it.</summary>
    /// <param name="sender">The friend's id.</param>
    /// <param name="callBack">Hears whether the life is there. If not, it comes later, unless the server has none.</param>
    public void AcceptLife(string sender, Action<bool> callBack)
    {
        var person = FacebookActions.GetUserId();
        var tickets = TicketsOf(person);
        var ticket = tickets.Find(x => x.sender == sender && !Received.Contains(x.id));
        if (ticket is null)
        {
            tickets.Add(ticket = new() { id = Guid.NewGuid().ToString("N"), sender = sender });
            StoreTickets(person, tickets);
        }

        Show(ticket, callBack);
    }

    /// <summary>For those that are still missing.</summary>
    void ShowTicketsAgain()
    {
        foreach (var ticket in TicketsOf(FacebookActions.GetUserId()))
            if (!Received.Contains(ticket.id))
                Show(ticket, static _ => { });
    }

    /// <summary>For a record that comes from the disk. Until then another one may still take over, which lacks the lives.</summary>
    static void DropReceived() => Drop(FacebookActions.GetUserId(), x => Received.Contains(x.id));

    void Show(LifeTicket ticket, Action<bool> callBack)
    {
        var person = FacebookActions.GetUserId();
        Ask(ConstantsNetwork.GIFTS_ACCEPT, Names("from", [ticket.sender]).Add("ticket", ticket.id), reply => GameController.Instance!.Receive(() =>
        {
            // After somebody else has signed in, it waits until its owner is back.
            var isGood = IsOk(reply) && person == FacebookActions.GetUserId();
            if (isGood) Grant(ticket);
            else if (reply?["code"]?.Int == GameServerResponseStatuses.NOT_FOUND_ERROR) Drop(person, x => x.id == ticket.id);
            callBack(isGood);
        }));
    }

    void Grant(LifeTicket ticket)
    {
        Forget([ticket.sender], RequestType.Gift);
        if (Received.Contains(ticket.id)) return;
        GainOnItsWay.Grant(() =>
        {
            Received.Add(ticket.id);
            if (Received.Count > MostReceived) Received.RemoveAt(0);
            GameController.Instance!.GrantLives(1);
        }).Dispose();
    }

    static void Drop(string person, Predicate<LifeTicket> match)
    {
        var tickets = TicketsOf(person);
        if (tickets.RemoveAll(match) > 0) StoreTickets(person, tickets);
    }

    static List<LifeTicket> TicketsOf(string person) => Json.ReadExactly<LifeTickets>(AccountPrefs.Text(PrefsKey, person))?.tickets ?? [];

    static void StoreTickets(string person, List<LifeTicket> tickets) =>
        AccountPrefs.Set(PrefsKey, person, Json.Write(new LifeTickets { tickets = tickets }));

    internal sealed class LifeTickets
    {
        public List<LifeTicket> tickets = [];
    }

    internal sealed class LifeTicket
    {
        public string id = "";
        public string sender = "";
    }
}
