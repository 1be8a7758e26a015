/*
 * Counts each collected thing as one, whatever it is, and skins the three flying pieces by their
 * index, 0 to 2.
 */
namespace Match3Engine;

/// <summary>Gold that breaks off a nugget.</summary>
public sealed class NuggetsPanelCollectingTask(int target, int need) : PiecesCollectingTask(target, need)
{
    protected override int GetAmount(Transform item) => 1;

    protected override void SetSkin(SceneObject piece, int index, int amount) => piece.Get<NuggetCollect>()?.SetSkin(index);
}
