/*
 * Closes the cutscene, releases the camera and brings back the default panel of the HUD. Start
 * begins the closing, Update waits for the window's animation, and Finish shows the panel.
 */
namespace Brisvale.Game;

/// <summary>A cutscene ends: the player has the HUD and the camera back.</summary>
public sealed class HideCutSceneNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => new ActionHideCutScene();
}

public sealed class ActionHideCutScene : ActionBase
{
    public override void Prepare(PictureStock pictures) => UIGameWindow.Current?.Prepare(pictures);

    public override void Start()
    {
        base.Start();
        HideCutScene();
    }

    public override void Update()
    {
        if (UICharacterDialogueWindow.Current.CurrentState != UIBaseWindow.WindowState.CloseAnimation) Finish();
    }

    public override void Finish()
    {
        UIGameWindow.Current?.ShowDefaultPanel();
        base.Finish();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        // Repeats the work of Start and Finish, so a skip leaves the same result whether or not
        // Start has run.
        HideCutScene();
        UIGameWindow.Current?.ShowDefaultPanel();
    }

    static void HideCutScene()
    {
        UICharacterDialogueWindow.Current.HideCutScene();
        // Without a camera only the window is left to close, and that is done by now.
        if (CameraController.Instance is not { } camera) return;
        camera.ResetTargetTransform();
        camera.IsFreezed = false;
    }
}
