/*
 * Swaps a portrait in the current dialogue window within Start and finishes in the same call, so
 * it never holds its stage for a later update.
 */
namespace Brisvale.Game;

/// <summary>Puts a portrait into a place of the dialogue window.</summary>
public sealed class ChangeDialogueSpriteNode : ActionNode
{
    public string dialogueObjectName = "";
    public string spriteName = "";
    public DialogueHolonSpriteType spriteType;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionChangeDialogueSprite(this));
}

public sealed class ActionChangeDialogueSprite(ChangeDialogueSpriteNode node) : ActionBase
{
    /// <summary>
    /// Looks up the same spriteName that Start shows, so that the portrait's pictures are in the
    /// stock beforehand.
    /// </summary>
    public override void Prepare(PictureStock pictures) => pictures.AddAll(UICharacterDialogueWindow.GetPortrait(node.spriteName));

    public override void Start()
    {
        base.Start();
        UICharacterDialogueWindow.Current.ChangeDialogueSprite(node.dialogueObjectName, node.spriteType, node.spriteName);
        Finish();
    }
}
