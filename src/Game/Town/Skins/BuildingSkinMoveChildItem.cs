// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>Its pieces slide into place.</summary>
public sealed class BuildingSkinMoveChildItem : BuildingSkinTweenChildItem
{
    public enum MovementType
    {
        From = 0,
        To = 1,
    }

    // Set by the template.
    public MovementType movementType;
    public ChildMoveItem[] childItems = [];

    protected override ChildItem[] Items => childItems;

    protected override bool Rewinds => movementType == MovementType.From;

    public sealed class ChildMoveItem : ChildItem
    {
        public Vector3 startPosition, endPosition;

        public override void Put(float share) => child.LocalPosition = Vector3.Lerp(startPosition, endPosition, share);
    }
}
