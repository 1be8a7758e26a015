/*
 * Starts an animation on a named object of the dialogue window, then polls the window in Update
 * until that object is still.
 */
namespace Brisvale.Game;

/// <summary>Moves a portrait of the dialogue window.</summary>
public sealed class DialogueAnimationNode : ActionNode
{
    public string dialogueObjectName = "";
    public DialogueObjectActionType type;
    public string actionValue = "";

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionDialogueAnimation(this));
}

public sealed class ActionDialogueAnimation(DialogueAnimationNode node) : ActionBase
{
    public override void Start()
    {
        base.Start();
        UICharacterDialogueWindow.Current.PlayDialogueAnimation(node.dialogueObjectName, node.type, node.actionValue);
    }

    public override void Update()
    {
        // Asked by object name, not by action: another animation on the same object keeps this one
        // waiting too.
        if (!UICharacterDialogueWindow.Current.IsAnimationPlaying(node.dialogueObjectName)) Finish();
    }
}
