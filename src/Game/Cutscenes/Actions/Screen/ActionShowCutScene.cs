/*
 * Opens the dialogue window for a cutscene and lasts until its opening animation is over. An open
 * window is left as it is.
 */
namespace Brisvale.Game;

/// <summary>A cutscene begins: the dialogue window takes the place of the HUD.</summary>
public sealed class ShowCutSceneNode : ActionNode
{
    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionShowCutScene());
}

public sealed class ActionShowCutScene : ActionBase
{
    public static void Open()
    {
        // The HUD, if there is one, does the opening; otherwise the dialogue window is opened
        // directly.
        if (UIGameWindow.Current is { } hud) hud.OpenCutScene();
        else UICharacterDialogueWindow.Current.OpenCutScene();
    }

    public override void Prepare(PictureStock pictures) => PrepareWindow(UIConstants.WINDOW_CHARACTER_DIALOGUE, pictures);

    public override void Start()
    {
        base.Start();
        if (ActionManager.HasInstance) ActionManager.Instance!.ClearPlace();
        if (!UICharacterDialogueWindow.Current.IsWindowVisible()) Open();
    }

    public override void Update()
    {
        // Any state but the animation ends the wait, including that of a window open from before.
        if (UICharacterDialogueWindow.Current.CurrentState != UIBaseWindow.WindowState.OpenAnimation) Finish();
    }
}
