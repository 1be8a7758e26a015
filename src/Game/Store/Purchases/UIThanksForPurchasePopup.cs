namespace Brisvale.Game;

/// <summary>Goes by itself when the player leaves it open.</summary>
public sealed class UIThanksForPurchasePopup : UIPopupWindow
{
    const float ShownSeconds = 20;

    public override void OpenWindow()
    {
        base.OpenWindow();
        StopAll();
        Run(CloseLater());
    }

    Steps CloseLater()
    {
        using var pause = IapController.PauseLevel();
        yield return Wait.RealSeconds(ShownSeconds);
        CloseWindow();
    }
}
