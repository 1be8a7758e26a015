namespace Brisvale.Game;

/// <summary>Short messages with one button. Who wants to try again does so from the callback.</summary>
public sealed class UILostConnectionPopup : UISimplePopupWindow
{
    const string Ok = "OK";
    const string TryAgain = "TryAgain";

    /// <summary>Null while there is no interface, as in a headless run.</summary>
    public static UILostConnectionPopup? Instance =>
        UIMainController.HasInstance ? UIMainController.Instance.GetWindow<UILostConnectionPopup>(UIConstants.POPUP_LOST_CONNECTION) : null;

    public void OpenPopupFirstLoad(Action<PopupCallbackParameters>? callback) => Open(callback, Text("FirstLoad"), TryAgain);

    public void OpenPopupSomethingWentWrong(Action<PopupCallbackParameters>? callback) => Open(callback, Text("SomethingWentWrong"), Ok);

    public void OpenPopupCheckConnection(Action<PopupCallbackParameters>? callback) => Open(callback, Text("CheckConnection"), TryAgain);

    public void OpenPopupCheckConnectionFB(Action<PopupCallbackParameters>? callback) => Open(callback, Text("CheckConnectionFB"), Ok);

    public void OpenPopupNotSent(Action<PopupCallbackParameters>? callback) => Open(callback, Text("CheckConnection"), Ok);

    public void OpenPopupWaitForIAPInitialized(Action<PopupCallbackParameters>? callback) => Open(callback, Text("IAPInitFailed"), Ok);

    public void OpenPopupPurchaseOnItsWay(Action<PopupCallbackParameters>? callback) => Open(callback, Text("PurchaseOnItsWay"), Ok);

    public void OpenPopupDiskFullTooltip(Action<PopupCallbackParameters>? callback) => Open(callback, Common("DiskFullPopup.Desctiption"), Ok);

    public void OpenPopupCoinsNotEnough(Action<PopupCallbackParameters>? callback) => Open(callback, "Your golds are not enough!", Ok);

    public void OpenPopupEmptyCode(Action<PopupCallbackParameters>? callback) => Open(callback, "Can not input empty code!", TryAgain);

    public void OpenPopupUserSelf(Action<PopupCallbackParameters>? callback) => Open(callback, "Can not input self code!", TryAgain);

    public void OpenServerError(Action<PopupCallbackParameters>? callback) => Open(callback, "server error!", TryAgain);

    public void OpenPopupUserInvalid(Action<PopupCallbackParameters>? callback) => Open(callback, "User not found!", TryAgain);

    public void OpenPopupCodeUsedUp(Action<PopupCallbackParameters>? callback) => Open(callback, "You have entered a friend's code before.", Ok);

    public void OpenHasInputUserCode(Action<PopupCallbackParameters>? callback) =>
        Open(callback, "You friend has already entered your code.", TryAgain);

    public void OpenPopupConfirmStr(Action<PopupCallbackParameters>? callback) => Open(callback, "Please input 'CONFIRM' string!", Ok);

    public void OpenPopupReStartGameHint(Action<PopupCallbackParameters>? callback) =>
        Open(callback, "Your data is cleared,please restart your game and enjor your new level now!", Ok);

    public void OpenPopupDownloadToContinueGame(Action<PopupCallbackParameters>? callback) =>
        Open(callback, "Please connect to the network to download the offline package before continuing the new content.", Ok);

    static string Common(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_COMMON);

    static string Text(string message) => Common("LostConnectionPopup." + message);

    void Open(Action<PopupCallbackParameters>? callback, string title, string button) => OpenPopup(callback, title, Text(button));
}
