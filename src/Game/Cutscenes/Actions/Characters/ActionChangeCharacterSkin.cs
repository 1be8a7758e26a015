/*
 * Looks the character up by the exact name given, with no fallback to the stage's owner, and does
 * nothing if nobody is found.
 */
namespace Brisvale.Game;

public sealed class CharacterChangeSkinNode : ActionNode
{
    public string characterName = "";
    public string skinName = "";

    public override ActionBase GetAction(ActionStage parentStage) => new ActionChangeCharacterSkin(this);
}

public sealed class ActionChangeCharacterSkin(CharacterChangeSkinNode node) : InstantAction
{
    protected override void Act() => GameController.FindCharacter(node.characterName)?.SetSkin(node.skinName);
}
