namespace Match3Engine;

/// <summary>Diamonds from the ground; a piece of ground holds one or two.</summary>
public sealed class GroundDiamondsPanelCollectingTask(int target, int need) : PiecesCollectingTask(target, need)
{
    protected override int GetAmount(Transform item) => item.Host.Get<Ground>() is { } ground ? ground.Diamonds : 1;

    protected override void SetSkin(SceneObject piece, int index, int amount) =>
        piece.Get<GroundDiamond>()?.SetSkin(index == 0 ? amount - 1 : index + 1);
}
