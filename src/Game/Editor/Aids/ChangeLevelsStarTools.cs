// Nothing in the game has it: an aid for scenes that are put together by hand.
namespace Brisvale.Game;

/// <summary>Lays out the children of one object as those of another are.</summary>
public sealed class ChangeLevelsStarTools : Behaviour
{
    // Set by the template.
    public SceneObject LevelRootCopy;
    public SceneObject LevelRootNew;

    protected override void OnFirstFrame()
    {
        var (from, to) = (LevelRootCopy.Transform, LevelRootNew.Transform);
        if (to.ChildCount < from.ChildCount) Log.Error($"{to.Name} has fewer children than {from.Name}", this);
        for (var i = 0; i < Math.Min(from.ChildCount, to.ChildCount); i++) to.Child(i)!.LocalPosition = from.Child(i)!.LocalPosition;
    }
}
