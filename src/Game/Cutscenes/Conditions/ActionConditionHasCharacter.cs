/*
 * Compares whether the lookup by name finds somebody with IsExist; without a game nobody is found,
 * so a node with IsExist false holds then.
 */
namespace Brisvale.Game;

/// <summary>A character is in the town, or isn't.</summary>
public sealed class HasCharacterNode : ConditionNode
{
    public string CharacterName = "";
    public bool IsExist = true;

    public override ActionConditionBase GetCondition() => new ActionConditionHasCharacter(this);
}

public sealed class ActionConditionHasCharacter(HasCharacterNode node) : ActionConditionBase
{
    public override void Update() => _state = (GameController.Instance?.GetCharacterByName(node.CharacterName) != null) == node.IsExist;
}
