namespace Brisvale.Game;

/// <summary>Tells the division of the next contest.</summary>
public sealed class UIShowGuyFawkesNightNextSignPopup : UIPopupWindow
{
    public const string WindowName = "ShowGuyFawkesNightNextSignPopup";

    // Set by the template.
    public Label title;
    public UIDivisions divisions;

    public void OpenPopup(EM_Division nextDivision, bool upSign)
    {
        UIMainController.Instance.OpenInTown(this);
        title.Text = RewardTexts.Get(upSign ? "Contest.Up" : "Contest.Down");
        divisions.Show(nextDivision);
    }
}
