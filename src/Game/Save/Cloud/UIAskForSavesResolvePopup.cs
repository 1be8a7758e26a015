/*
 * Confirms a choice that UISavesResolver has already taken from the player: it sets the played
 * label, calls one of the two Activate methods, and only then opens this popup for the answer.
 */
namespace Brisvale.Game;

/// <summary>Repeats the figures of the chosen save, in its place, and asks whether the other one may go.</summary>
public sealed class UIAskForSavesResolvePopup : UIPopupWindow
{
    public SceneObject SavePanelLocal;
    public SceneObject SavePanelServer;
    public Label localLevelText;
    public Label localCoinsText;
    public Label serverLevelText;
    public Label serverCoinsText;
    public Label localPlayedText;
    public Label serverPlayedText;
    public UiRect window_base;
    public UiRect posLocal;
    public UiRect posServer;

    /// <summary>
    /// With false, the server's panel comes up instead; the local texts are set either way.
    /// </summary>
    public void ActivateSavePanelLocal(bool state, string coinsText, string levelText)
    {
        (localCoinsText.Text, localLevelText.Text) = (coinsText, levelText);
        ShowPanel(local: state);
    }

    public void ActivateSavePanelServer(bool state, string coinsText, string levelText)
    {
        (serverCoinsText.Text, serverLevelText.Text) = (coinsText, levelText);
        ShowPanel(local: !state);
    }

    /// <summary>
    /// UISavesResolver ignores any other answer, and its choice stays open.
    /// </summary>
    public void OnSelectButtonClick() => Answer(PopupCallbackType.Accepted);

    /// <summary>
    /// One flag drives both panels and the position, so a second choice fully replaces the first.
    /// </summary>
    void ShowPanel(bool local)
    {
        SavePanelLocal.SetActive(local);
        SavePanelServer.SetActive(!local);
        window_base.AnchoredPosition = (local ? posLocal : posServer).AnchoredPosition;
    }
}
