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
        arrowIsForgotten?.Stop();
        arrowShield.SetActive(true);
    }

    /// <summary>When the panels come back, they may show buttons for the first time, or after so long that their pictures are gone.</summary>
    public void Prepare(PictureStock pictures)
    {
        pictures.AddAll(hudElements);
        pictures.AddAll(notificationsPanel.saleNotificationContainer.elementTemplate.Host);
        if (HasPlayer) pictures.AddAll(ResourceManager.GetLevelMapResource(Progress.GetCurrentAreaType())?.skeletonGraphic.Host);
    }
}
