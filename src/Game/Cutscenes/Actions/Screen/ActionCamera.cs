/*
 * Moves the camera to a goal and lasts until it has arrived. Start freezes the camera and sets its
 * speed, and Finish undoes both, so the two belong together.
 */
namespace Brisvale.Game;

/// <summary>The camera goes to a character, else to an object, else to a point of the ground.</summary>
public sealed class CameraNode : ActionNode
{
    public float x, y;
    public string CharacterToFollow = "";
    public string ObjectToFollow = "";

    /// <summary>The camera follows no further than to the end of the action.</summary>
    public bool DetachCamera;

    /// <summary>Times the usual speed.</summary>
    public float Speed = 1;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionCamera(this));
}

public sealed class ActionCamera(CameraNode node) : ActionBase
{
    public override void Prepare(PictureStock pictures)
    {
        // A name that isn't found falls back to the point here, so some view is prepared in any
        // case.
        var goal = Followed() is { } target ? target.Position : new Vector3(node.x, 0, node.y);
        CameraController.Instance?.scenery.OrNull()?.Get<Valley>()?.PrepareView(goal, pictures);
    }

    public override void Start()
    {
        base.Start();
        if (CameraController.Instance is not { } camera) return;
        camera.IsFreezed = true;
        var speed = node.Speed * camera.defaultLerpValue;
        // The sum is zero only if both names are empty. A name that finds nothing starts no move,
        // and x and y aren't used in its place.
        if (node.CharacterToFollow.Length + node.ObjectToFollow.Length == 0) camera.MoveCameraByTargetPosition(new Vector3(node.x, 0, node.y), speed);
        else if (Followed() is { } target) camera.SetTargetTransform(target, speed);
    }

    public override void Update()
    {
        if (CameraController.Instance is not { IsMovingToTarget: true }) Finish();
    }

    public override void Finish()
    {
        base.Finish();
        if (CameraController.Instance is not { } camera) return;
        // Without DetachCamera the target stays set after the action ends.
        if (node.DetachCamera) camera.ResetTargetTransform();
        camera.IsFreezed = false;
        camera.ResetSpeed();
    }

    /// <summary>
    /// The character's name wins: if it is set but nobody is found, the object isn't tried.
    /// </summary>
    Transform? Followed() => node.CharacterToFollow.Length > 0
        ? GameController.Instance?.GetCharacterByName(node.CharacterToFollow)?.Transform
        : App.FindObject(node.ObjectToFollow)?.Transform;
}
