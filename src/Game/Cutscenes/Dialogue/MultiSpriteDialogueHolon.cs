/*
 * Joins two holons into one: actions go to both, a picture goes to the part that its sprite type
 * picks, and the whole is playing while either part is.
 */
namespace Brisvale.Game;

/// <summary>A portrait of a front and a back part.</summary>
public sealed class MultiSpriteDialogueHolon : BaseDialogueHolon
{
    // Set by the template.
    public BaseDialogueHolon defaultDialougeHolon;
    public BaseDialogueHolon backDialogueHolon;

    /// <summary>
    /// An undefined type falls to the default part, so a picture always has one place to go.
    /// </summary>
    public BaseDialogueHolon GetDialogueHolonByType(DialogueHolonSpriteType type) =>
        type == DialogueHolonSpriteType.BackSprite ? backDialogueHolon : defaultDialougeHolon;

    public override void DoAction(DialogueObjectActionType actionType, string actionValue)
    {
        defaultDialougeHolon.DoAction(actionType, actionValue);
        backDialogueHolon.DoAction(actionType, actionValue);
    }

    public override void ChangeCharacterImage(DialogueHolonSpriteType spriteType, SceneObject? template) =>
        GetDialogueHolonByType(spriteType).ChangeCharacterImage(spriteType, template);

    public override bool IsActionPlaying() => defaultDialougeHolon.IsActionPlaying() || backDialogueHolon.IsActionPlaying();
}
