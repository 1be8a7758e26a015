namespace Brisvale.Game;

/// <summary>Somebody comes out of a box.</summary>
public sealed class AddCharacterWithBoxNode : ActionNode
{
    public string characterBlueprintName = "";

    /// <summary>A template with a <see cref="SpawnBox"/>; without one the character is there at once.</summary>
    public string boxName = "";

    public string characterName = "";
    public int direction = -1;
    public float positionx, positiony, positionUp;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAddCharacterWithBox(this));
}

public sealed class ActionAddCharacterWithBox(AddCharacterWithBoxNode node) : ActionBase
{
    SpawnBox? spawnBox;

    Vector3 Position => new(node.positionx, node.positionUp, node.positiony);

    public override void Start()
    {
        base.Start();
        if (GameController.GetCharacterHolon(node.boxName)?.Get<SpawnBox>() is not { } template)
        {
            Log.Warning($"there is no box \"{node.boxName}\" for {node.characterName}");
            Finish();
            return;
        }

        spawnBox = EngineObject.Clone(template, TownCast.Parent, Position);
        if (node.direction != -1) spawnBox.Transform.Angles = new Vector3(0, MovementController.GetAngleFromDirection(node.direction), 0);
        spawnBox.OnComplete += Finish;
    }

    public override void Update()
    {
        // It went without opening.
        if (spawnBox == null) Finish();
    }

    public override void Finish()
    {
        base.Finish();
        AddCharacter();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        AddCharacter();
    }

    /// <summary>The box plays on and goes by itself.</summary>
    void AddCharacter()
    {
        if (spawnBox != null) spawnBox.OnComplete -= Finish;
        ActionAddCharacter.Put(node.characterBlueprintName, node.characterName, Position)?.MovementController?.SetDirectionImmediate(node.direction);
    }
}
