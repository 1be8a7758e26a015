using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>Who plays, and with which record.</summary>
sealed partial class WildGame
{
    /// <summary>Each signs in with their name for a password.</summary>
    static readonly string[] People = ["Ann", "Ben"];

    /// <summary>That the player closes on the way to a button of the town.</summary>
    const int MostWindows = 30;

    /// <summary>Each new one comes by the player's code, and the last one writes.</summary>
    readonly List<Friend> friends = [];

    static T? Open<T>(string nameId) where T : UIBaseWindow =>
        UIMainController.HasInstance && UIMainController.Instance.FindWindow(nameId) is T window && window.IsWindowCompletelyOpen() ? window : null;

    /// <summary>True when a window asks who plays, which of two records stays, or for money.</summary>
    bool MeetsServer()
    {
        if (Open<UISavesResolver>(UIConstants.POPUP_SAVES_RESOLVER) is { } saves)
        {
            if (!hand.Press(saves, "ask/panel/select") && !hand.Press(saves, chance.Next(2) == 0 ? "panel/keep" : "panel/take")) game.Step();
            return true;
        }

        if (Open<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION) is { } note) return hand.Press(note.Host.Find<Button>());
        if (Open<UILocalStoreDialog>(UILocalStoreDialog.WindowName) is { } till) return hand.Press(till, chance.Next(5) == 0 ? "panel/cancel" : "panel/buy");
        return Open<UISignInDialog>(UISignInDialog.WindowName) is { } dialog && SignIn(dialog);
    }

    /// <summary>Or gives up.</summary>
    bool SignIn(UISignInDialog dialog)
    {
        if (chance.Next(5) == 0) return hand.Press(dialog, "panel/close");
        dialog.nameField.Text = dialog.passwordField.Text = People[chance.Next(People.Length)];
        game.Step();
        inspector.Did($"is {dialog.nameField.Text}");
        if (!hand.Press(dialog.submit)) return false;
        game.Play(1);
        return true;
    }

    /// <summary>As far as the store's own dialog.</summary>
    void GoShopping()
    {
        if (!PressInTown("elements/purse/coins")) return;
        if (Open<UIBankShopPopup>(UIBankShopPopup.WindowName) is not { } bank) return;
        List<Button> goods = [];
        bank.Host.FindAll(goods);
        goods.RemoveAll(button => button.Name is not ("button" or "buy" or "price") || !hand.CanPress(button));
        if (goods.Count > 0) hand.Press(goods[chance.Next(goods.Count)]);
    }

    /// <summary>False when something keeps the player from the town's buttons.</summary>
    bool PressInTown(string button)
    {
        if (SceneLoader.IsInLevel) Restart("close", game.Close);
        for (var turns = 0; turns < MostWindows && walker.GoHome(); turns++) { }
        game.Play(1);
        if (UIGameWindow.Current is not { } hud || !hand.Press(hud, button)) return false;
        game.Play(1);
        return true;
    }

    /// <summary>They come by the player's code, send lives, and ask for some.</summary>
    void HearFromFriends()
    {
        var server = GameServer.Instance;
        if (friends.Count == 0 || chance.Next(3) == 0)
        {
            MakeFriend();
            if (server.GetCurrentSessionId() is not Constants.UNAUTHORIZED_SESSION and var code)
            {
                inspector.Did("a friend comes by the player's code");
                friends[^1].Enter(code);
                ledger.NoteGuest(code);
            }
        }

        if (server.SocialLogin is not { } player) return;
        inspector.Did("friends write");
        for (var times = chance.Next(1, 4); times > 0; times--) friends[^1].Send(player.UserId, isAsk: chance.Next(4) == 0);
        server.CheckServer();
    }

    void MakeFriend() => friends.Add(new Friend(world, $"Friend {friends.Count}"));

    /// <summary>That of a friend.</summary>
    void EnterCode()
    {
        if (!PressInTown("elements/top/settings") || Open<UISettingsWindow>(UIConstants.WINDOW_SETTINGS) is not { } settings) return;
        if (!hand.Press(settings, "panel/buttons/code")) return;
        if (friends.Count == 0) MakeFriend();
        game.Play(1);
        if (Open<UIInviteFriendsWithCodePopup>(UIInviteFriendsWithCodePopup.WindowName) is not { } window || !hand.Press(window, "panel/tabs/theirs")) return;
        game.Play(0.5f);
        window.InputInviteID.Text = friends[chance.Next(friends.Count)].Code;
        hand.Press(window, "panel/claim/go");
        game.Play(1);
    }

    /// <summary>Signs out in the settings, or in if nobody is; then maybe somebody else signs in.</summary>
    void ChangePerson()
    {
        if (!PressInTown("elements/top/settings")) return;
        for (var times = chance.Next(1, 3); times > 0; times--)
        {
            if (Open<UISettingsWindow>(UIConstants.WINDOW_SETTINGS) is { } settings) hand.Press(settings, "panel/player/signIn");
            game.Play(1);
        }
    }
}
