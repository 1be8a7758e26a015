namespace Brisvale.Game;

/// <summary>Tells that the player has a bag now.</summary>
public sealed class UIBackPackUnlockedWindow : UIPopupWindow
{
    public const string WindowName = "BackPackUnlocked";

    public void OnContinueButtonClick() => Answer(PopupCallbackType.Denied);
}
