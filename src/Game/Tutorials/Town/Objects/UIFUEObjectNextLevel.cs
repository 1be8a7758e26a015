namespace Brisvale.Game;

/// <summary>Sends a player who has spent the last star back to the levels.</summary>
public sealed class UIFUEObjectNextLevel : UIFUEObject
{
    public override void OnOpen(UIGameFUEWindow fueWindow)
    {
        base.OnOpen(fueWindow);
        if (GameController.Instance!.HasCurrencyAmount(1, SoftCurrencyType.Stars)) Close();
    }

    public void OnStartMatch3ButtonClick()
    {
        Close();
        GameUI.OnStartMatch3ButtonClick();
    }
}
