/*
 * Opens the popup named by the node and ends on its answer or its closing, whichever WindowAction
 * sees first.
 */
namespace Brisvale.Game;

/// <summary>Opens any popup.</summary>
public sealed class OpenPopupNode : ActionNode
{
    public string NameId = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionOpenPopup(this));
}

public sealed class ActionOpenPopup(OpenPopupNode node) : WindowAction
{
    public override bool Tells => CurrentState != State.Completed;

    protected override bool Waits => !DoNotWaitForFinish;

    public override void Prepare(PictureStock pictures) => PrepareWindow(node.NameId, pictures);

    protected override UIBaseWindow? Open()
    {
        var popup = Window<UIPopupWindow>(node.NameId);
        // An answer ends the action from here, without waiting for Update to find the window
        // closed.
        popup?.OpenPopup(_ => Finish());
        return popup;
    }
}
