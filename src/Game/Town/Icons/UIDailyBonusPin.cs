namespace Brisvale.Game;

/// <summary>Hangs over the notice board. Its red mark's counter shows and hides it.</summary>
public sealed class UIDailyBonusPin : UIMapAttachedElement
{
    /// <summary>In the world, from a quest's star over the same board.</summary>
    static readonly Vector3 Aside = new(1.1f, 0, 0);

    // Set by the template.
    public UIQuestPinManager stars;

    protected override bool StaysInReach => true;

    public void OnClick() => DailyBonusBoardBuilding.ShowGifts();

    public override void UpdateState()
    {
        // Asked for by name each time: a reset makes all buildings anew.
        if (Building.Named(DailyBonusBoardBuilding.BUILDING_NAME) is { } board && board.Object != null)
            SetTarget(board.Object.GetIconAttachPoint(), stars.HasStarOver(board) ? Aside : Vector3.Zero);
        base.UpdateState();
    }
}
