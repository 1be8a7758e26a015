namespace Brisvale.Game;

/// <summary>A tap on the building calls somebody there.</summary>
public sealed class BuildingInteractGoToModifier : BuildingInteractModifier
{
    // Set by the template.

    /// <summary>Empty leaves the stage its own goal.</summary>
    public string pointName = "";

    public int directionToLook;

    /// <summary>Names of characters; one of them is drawn.</summary>
    public string[] targets = [];

    public override void Action()
    {
        if (targets.Length == 0)
        {
            Log.Error($"{Name} BuildingInteractGoToModifier \"Targets\" are empty.", this);
            return;
        }

        if (GameController.FindCharacter(targets[Rand.Looks.Int(0, targets.Length)])?.Host.Get<MainCharacterAI>() is not { } idle) return;
        var stage = DrawStage();
        (stage.Owner, stage.ActionOwner, stage.BaseWeight) = (ActionStage.StageType.Character, idle, stage.Weight);
        if (pointName != "" && stage.ActionQueue.Find(action => action.GetType() == typeof(ActionGoToNamedPoint)) is ActionGoToNamedPoint walk)
            (walk.Target, walk.DirectionToLookAfter) = (pointName, directionToLook);
        idle.AddStageToActionQueue(stage.DuplicateWithConditions(), reset: true);
    }
}
