/*
 * Shows one of two puppets by the type of the box, after handing the callback to the base window.
 */
namespace Brisvale.Game;

/// <summary>Shows the next box on the way.</summary>
public sealed class UIBoxIntroPopup : UIRewardWindow
{
    // Set by the template.
    public UiPuppet BoxSkeleton;
    public UiPuppet GiftSkeleton;
    public Label levelHint;

    public void OpenPopup(MapBoxType mapBoxType, int level, Action? callback)
    {
        SetCallback(callback);
        OpenPopup();
        BoxSkeleton.Host.SetActive(mapBoxType == MapBoxType.Box);
        GiftSkeleton.Host.SetActive(mapBoxType == MapBoxType.Gift);
        // The text gets the interval by which MapBoxController spaces the boxes, such as 5 for
        // every fifth level.
        levelHint.Text = RewardTexts.Get("MapBox.Text", ResourceManager.GetGeneralSettings().MapBoxIntervalLevel);
    }

    public void OnContinueClick() => CloseAndPlay();
}
