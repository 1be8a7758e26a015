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

    public void OpenPopupMissingForNDaysTooltip(Action<PopupCallbackParameters>? callback) =>
        OpenPopup(callback, Common("MissingForNDaysPopup.Tooltip"), Common("MissingForNDaysPopup.Tooltip.Button"));

    public void OpenPopupDiskFullTooltip(Action<PopupCallbackParameters>? callback) => Open(callback, Common("DiskFullPopup.Desctiption"), Ok);

    public void OpenPopupCoinsNotEnough(Action<PopupCallbackParameters>? callback) => Open(callback, Text("NotEnoughCoins"), Ok);

    public void OpenPopupEmptyCode(Action<PopupCallbackParameters>? callback) => Open(callback, Text("EmptyCode"), TryAgain);

    public void OpenPopupUserSelf(Action<PopupCallbackParameters>? callback) => Open(callback, Text("OwnCode"), TryAgain);

    public void OpenServerError(Action<PopupCallbackParameters>? callback) => Open(callback, Text("SomethingWentWrong"), TryAgain);

    public void OpenPopupUserInvalid(Action<PopupCallbackParameters>? callback) => Open(callback, Text("UnknownCode"), TryAgain);

    public void OpenPopupCodeUsedUp(Action<PopupCallbackParameters>? callback) => Open(callback, Text("CodeUsed"), Ok);

    public void OpenHasInputUserCode(Action<PopupCallbackParameters>? callback) => Open(callback, Text("KnownFriend"), TryAgain);

    public void OpenPopupConfirmStr(Action<PopupCallbackParameters>? callback) => Open(callback, Text("TypeConfirm"), Ok);

    public void OpenPopupNothingRemoved(Action<PopupCallbackParameters>? callback) => Open(callback, Text("NothingRemoved"), Ok);

    public void OpenPopupReStartGameHint(Action<PopupCallbackParameters>? callback) =>
        Open(callback, Text("AllGone"), Ok);

    public void OpenPopupDownloadToContinueGame(Action<PopupCallbackParameters>? callback) =>
        Open(callback, Text("FetchLevels"), Ok);

    /// <summary>The disk has taken nothing. Only a full one is helped by more room.</summary>
    public void ShowNotSaved(Exception reason)
    {
        if (reason.IsDiskFull()) OpenPopupDiskFullTooltip(null);
        else Open(null, ClosedFolder, Ok);
    }

    /// <summary>Nobody has come or gone: the town that is open would be lost.</summary>
    public void ShowTownStays(Exception reason) =>
        Open(null, RewardTexts.Get("LostConnectionPopup.TownStays", reason.IsDiskFull() ? Common("DiskFullPopup.Desctiption") : ClosedFolder), Ok);

    /// <summary>Nor has anybody while that file can't be read.</summary>
    public void ShowTownInUse(string path) => Open(null, RewardTexts.Get("LostConnectionPopup.TownInUse", Markup.Escape(path)), Ok);

    /// <param name="owner">Has gone, and the computer's town is open.</param>
    public void ShowSignedOut(string owner) => Open(null, RewardTexts.Get("LostConnectionPopup.SignedOut", Markup.Escape(owner)), Ok);

    /// <param name="stayed">The file or folder that can't be deleted.</param>
    /// <param name="callback">Called when it closes.</param>
    public void ShowNotAllGone(string stayed, Action<PopupCallbackParameters>? callback) =>
        Open(callback, RewardTexts.Get("LostConnectionPopup.NotAllGone", Markup.Escape(stayed)), Ok);

    /// <summary>When the machine has no program that opens it.</summary>
    public void ShowAddress(string address) => Open(null, RewardTexts.Get("LostConnectionPopup.NoProgram", Markup.Escape(address)), Ok);

    static string ClosedFolder => RewardTexts.Get("DiskFullPopup.Closed", Markup.Escape(Files.Persistent));

    static string Common(string key) => Language.Get(key, Constants.LOCALIZATION_SHEET_COMMON);

    static string Text(string message) => Common("LostConnectionPopup." + message);

    void Open(Action<PopupCallbackParameters>? callback, string title, string button) => OpenPopup(callback, title, Text(button));
}
