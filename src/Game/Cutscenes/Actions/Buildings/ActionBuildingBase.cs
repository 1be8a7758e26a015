namespace Brisvale.Game;

/// <summary>An action on the building of that name.</summary>
public abstract class BuildingBaseNode : ActionNode
{
    public string BuildingName = "";
}

/// <summary>Changes a building at once, played or skipped; the stage doesn't wait for the dust to settle.</summary>
public abstract class ActionBuildingBase(BuildingBaseNode node) : InstantAction
{
    public override void Prepare(PictureStock pictures) => pictures.AddAll(Building.Named(node.BuildingName)?.Object.OrNull()?.Host);

    protected sealed override void Act()
    {
        if (Building.Named(node.BuildingName) is { } building) Act(building);
        else GiveUp($"no building \"{node.BuildingName}\"");
    }

    protected static LocationController Locations => GameController.Instance!.Locations;

    protected abstract void Act(Building building);
}
