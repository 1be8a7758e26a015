namespace Brisvale.Game;

/// <summary>Lifts the limits of the view, or brings them back.</summary>
public sealed class CameraRectNode : ActionNode
{
    public bool useLock;

    public override ActionBase GetAction(ActionStage parentStage) => new ActionCameraRect(this);
}

public sealed class ActionCameraRect(CameraRectNode node) : InstantAction
{
    protected override void Act() => CameraController.Instance?.LockCameraRect(node.useLock);
}
