namespace Brisvale.Game;

/// <summary>Something that is seen or heard when a building's look changes in a certain way.</summary>
public abstract class BuildingTransitionAnimation : Behaviour
{
    public BuildingTransitionType targetType;

    /// <summary>None is every state.</summary>
    public Building.State? targetState;

    /// <summary>Empty is every skin.</summary>
    public string targetSkinName = "";

    public virtual bool ShouldPlay(BuildingTransitionType type, Building.State newState, string newSkinName) =>
        type == targetType && (targetState ?? newState) == newState && (targetSkinName == "" || targetSkinName == newSkinName);

    public abstract void PlayAnimation();
}
