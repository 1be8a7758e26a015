// No building of the game has it; the scene TownDemo shows it.
namespace Brisvale.Game;

/// <summary>Its pieces grow into place.</summary>
public sealed class BuildingSkinScaleChildItem : BuildingSkinTweenChildItem
{
    // Set by the template.
    public ChildScaleItem[] childItems = [];

    protected override ChildItem[] Items => childItems;

    public sealed class ChildScaleItem : ChildItem
    {
        public Vector3 startScale, endScale = Vector3.One;

        public override void Put(float share) => child.LocalScale = Vector3.Lerp(startScale, endScale, share);
    }
}
