namespace Brisvale.Game;

/// <summary>How far the work has come, and how long it still takes.</summary>
public sealed class UIBuildingIconBuildingState : UIBuildingIconBase
{
    // Set by the template.
    public Picture progressBarImage;
    public Label? timeLabel;
    public float minValue = 0.05f;

    int shownSeconds = -1;

    public override BuildingIconType GetIconType() => BuildingIconType.BuildingState;

    public override void UpdateState()
    {
        base.UpdateState();
        if (Parent?.Parent is not { } quest || quest.GetRemainingTime() == shownSeconds) return;
        shownSeconds = quest.GetRemainingTime();
        progressBarImage.Fill = Num.Clamp(1 - (float)shownSeconds / Math.Max(1, quest.DurationTotal), minValue, 1);
        if (timeLabel != null) timeLabel.Text = TextUtils.SecondsToText(shownSeconds);
    }
}
