namespace Brisvale.Game;

public enum DialogueObjectActionType
{
    Show = 0,
    Hide = 1,
    MakeActive = 2,
    MakePassive = 3,
}

public enum DialogueHolonSpriteType
{
    Default = 0,
    BackSprite = 1,
}

/// <summary>A place for a portrait in the dialogue window.</summary>
public abstract class BaseDialogueHolon : Behaviour
{
    public abstract void DoAction(DialogueObjectActionType actionType, string actionValue);

    /// <summary>No template leaves it empty.</summary>
    public abstract void ChangeCharacterImage(DialogueHolonSpriteType spriteType, SceneObject? template);

    public abstract bool IsActionPlaying();
}
