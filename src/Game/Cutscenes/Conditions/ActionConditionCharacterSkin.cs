namespace Brisvale.Game;

/// <summary>A character wears that skin. While it isn't there, the last answer stays.</summary>
public sealed class CharacterSkinConditionNode : ConditionNode
{
    public string CharacterName = "";
    public string SkinName = "";

    /// <summary>Without it the condition never holds.</summary>
    public bool Exists;

    public override ActionConditionBase GetCondition() => new ActionConditionCharacterSkin(this);
}

public sealed class ActionConditionCharacterSkin(CharacterSkinConditionNode node) : ActionConditionBase
{
    public override void Update()
    {
        if (GameController.Instance?.GetCharacterByName(node.CharacterName) is { } character)
            _state = node.Exists && character.skinManager.currentSkin == node.SkinName;
        else
            Log.Warning($"Character {node.CharacterName} null");
    }
}
