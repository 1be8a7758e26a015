/*
 * Sets the zoom of the view, at once or gradually. The immediate way finishes within Start; the
 * other only begins there, and Update waits for it.
 */
namespace Brisvale.Game;

/// <summary>Zooms the view.</summary>
public sealed class CameraZoomNode : ActionNode
{
    /// <summary>2 shows things twice as large as usual.</summary>
    public float zoomValue;

    public bool immediately;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionCameraZoom(this));
}

public sealed class ActionCameraZoom(CameraZoomNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        if (node.immediately)
        {
            CameraController.Instance?.ZoomCameraImmediately(node.zoomValue);
            Finish();
        }
        else
        {
            CameraController.Instance?.ZoomCamera(node.zoomValue);
        }
    }

    public override void Update()
    {
        // A missing camera counts as done, so the scene can't hang on it.
        if (CameraController.Instance is not { IsZooming: true }) Finish();
    }
}
