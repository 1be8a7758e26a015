namespace Brisvale.Game;

/// <summary>A wall on one side of a cell.</summary>
public sealed class WallAction : BaseCreatorAction
{
    // Set by the template.
    public WallSide ThisWall;

    public enum WallSide
    {
        rightWall = 0,
        topWall = 1,
    }

    public override bool WorksOn(CreatorSlot slot) => slot.exist;

    public override void DoAction(CreatorSlot slot) => slot.SetWall(ThisWall, Wants(slot.HasWall(ThisWall)));
}
