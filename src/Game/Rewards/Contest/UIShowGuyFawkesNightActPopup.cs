/*
 * Shows the player's division at once, and again when the server answers, if no ranking was held
 * at opening.
 */
namespace Brisvale.Game;

/// <summary>Presents the firework contest and the player's division.</summary>
public sealed class UIShowGuyFawkesNightActPopup : UIRewardWindow
{
    public const string WindowName = "ShowGuyFawkesNightActPopup";

    // Set by the template.
    public UIDivisions divisions;

    public override void OpenWindow()
    {
        base.OpenWindow();
        ShowDivision();
        if (GameController.listGuyFawkesNightRankUserInfo.Count == 0) GameServer.Instance.GuyFawkesNightRank(_ => ShowDivision());
    }

    public void OnCotinueClick()
    {
        UIMainController.Instance.CloseIfVisible(UIGuyFawkesNightPopup.WindowName);
        CloseAndPlay();
    }

    public void OnWhatClick() => UIIntroFawkesNightActPopup.Open();

    void ShowDivision()
    {
        // The server's answer may come after this window has been destroyed, so the callback
        // checks before it touches the picture.
        if (this != null) divisions.Show(GameController.GetMyGuyFakesNightDivision());
    }
}
