using System.Linq;
using Brisvale.LocalServer.Tests;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Ann in her town, on a real server. Her friends send their requests by hand.</summary>
sealed class SocialStage : IDisposable
{
    public const string Inbox = UIConstants.POPUP_REQUESTS;

    public SocialStage(bool signedIn = true)
    {
        Ann = Server.NewClient();
        if (signedIn) Ann.SignIn("Ann");
        Device = new TestDevice(Server, signedIn ? Ann : null).EnterTown();
        Device.Settle();
    }

    public TestServer Server { get; } = new();

    public TestClient Ann { get; }

    public TestDevice Device { get; }

    public HeadlessGame Game => Device.Game;

    public TestLine Line => Device.Line;

    public List<UIRequestItem> Rows => Game.Await<UILivesInboxPopup>(Inbox).RequestsContainer.Rows;

    public static string Badge => UIGameWindow.Current!.notificationsPanel.heartsNotificationElement.heartsMessagesTextElement.Text;

    /// <summary>Joins after Ann's game has started.</summary>
    public TestClient NewFriend(string name) => Server.NewClient().SignIn(name).LogIn();

    public void SendToAnn(TestClient friend, bool ask = false) => friend.Ask("gifts.send", new { to = new[] { Ann.Person }, requests = ask }, friend.AsPerson);

    /// <summary>The senders of what waits for that person on the server.</summary>
    public static string[] WaitingFor(TestClient person, bool asks = false) =>
        [.. person.Ask("gifts.list", new { requests = asks }, person.AsPerson).AsArray().Select(x => (string)x!["user"]!)];

    public UILivesInboxPopup OpenInbox()
    {
        Game.Play(0.5f);
        Game.Press(UIConstants.WINDOW_GAME_UI, "elements/top/inbox");
        return Game.Await<UILivesInboxPopup>(Inbox);
    }

    /// <summary>So far that somebody may want a copy of the town.</summary>
    public void PlayOn()
    {
        Game.Progress.EverShowInputDialog = true;
        Device.Reach(level: 5, coins: 500);
    }

    /// <summary>She has just signed in for the first time here.</summary>
    public void TakeCopy()
    {
        Game.Press(UIConstants.POPUP_SAVES_RESOLVER, "panel/keep");
        Game.Play(0.5f);
        Game.Press(UIConstants.POPUP_SAVES_RESOLVER, "ask/panel/select");
        Device.Arrive();
    }

    /// <summary>The social network doesn't know her any more, and the town stays hers.</summary>
    public void LoseLogin()
    {
        Server.ForgetLogins();
        FacebookActions.GetFbFriends();
        Device.Settle();
        Assert.False(FacebookActions.IsFacebookLoggedIn());
    }

    public void Press(string window, string path)
    {
        Game.Press(window, path);
        Device.Settle();
    }

    public void Dispose()
    {
        Device.Dispose();
        Server.Dispose();
    }
}
