namespace Brisvale.Game;

/// <summary>Points at the button that takes a picture of the town.</summary>
public sealed class UIFUEObjectSharing : UIFUEObject
{
    /// <summary>The veil mustn't be in the picture.</summary>
    public void OnFinishButtonClick()
    {
        Close();
        GameUI.OnShareButtonClick();
    }
}
