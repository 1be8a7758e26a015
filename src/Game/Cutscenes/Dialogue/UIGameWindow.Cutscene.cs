namespace Brisvale.Game;

/// <summary>What the HUD holds for the story.</summary>
public sealed partial class UIGameWindow
{
    // Set by the template.
    public UIBubbles bubbles;
    public UIDialogueBubble dialogueBubble;
    public UIBlackoutScreen blackoutScreen;

    /// <summary>The dialogue window takes the place of the panels.</summary>
    public void OpenCutScene()
    {
        UICharacterDialogueWindow.Current.OpenCutScene();
        HideHUD();
    }
}
