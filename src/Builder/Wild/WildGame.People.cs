using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>Who plays, and with which record.</summary>
sealed partial class WildGame
{
    /// <summary>Each signs in with their name for a password.</summary>
    static readonly string[] People = ["Ann", "Ben"];

    /// <summary>That the player closes on the way to the shop.</summary>
    const int MostWindows = 30;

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
        return hand.Press(dialog.submit);
    }

    /// <summary>As far as the store's own dialog.</summary>
    void GoShopping()
    {
        for (var turns = 0; turns < MostWindows && !SceneLoader.IsInLevel && walker.GoHome(); turns++) { }
        if (UIGameWindow.Current is not { } hud || !hand.Press(hud, "elements/purse/coins")) return;
        game.Play(1);
        if (Open<UIBankShopPopup>(UIBankShopPopup.WindowName) is not { } bank) return;
        List<Button> goods = [];
        bank.Host.FindAll(goods);
        goods.RemoveAll(button => button.Name is not ("button" or "buy" or "price") || !hand.CanPress(button));
        if (goods.Count > 0) hand.Press(goods[chance.Next(goods.Count)]);
    }

    /// <summary>Signs out in the settings, or in if nobody is; then maybe somebody else signs in.</summary>
    void ChangePerson()
    {
        if (UIGameWindow.Current is not { } hud || !hand.Press(hud, "elements/top/settings")) return;
        for (var times = chance.Next(1, 3); times > 0; times--)
        {
            game.Play(1);
            if (Open<UISettingsWindow>(UIConstants.WINDOW_SETTINGS) is { } settings) hand.Press(settings, "panel/player/signIn");
        }
    }
}
