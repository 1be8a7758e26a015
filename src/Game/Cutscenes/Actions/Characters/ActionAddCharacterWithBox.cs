namespace Brisvale.Game;

/// <summary>Somebody comes out of a box.</summary>
public sealed class AddCharacterWithBoxNode : AddCharacterNode
{
    /// <summary>A template with a <see cref="SpawnBox"/>; without one the character is there at once.</summary>
    public string boxName = "";

    /// <summary>Of the box, and of who comes out; −1 leaves both as they are.</summary>
    public int direction = -1;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAddCharacterWithBox(this));
}

public sealed class ActionAddCharacterWithBox(AddCharacterWithBoxNode node) : ActionAddCharacter(node)
{
    readonly (string Name, int Direction, string Character) box = (node.boxName, node.direction, node.characterName);

    SpawnBox? spawnBox;

    public override void Prepare(PictureStock pictures)
    {
        base.Prepare(pictures);
        pictures.AddAll(GameController.GetCharacterHolon(box.Name));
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

    protected override void Enter()
    {
        if (GameController.GetCharacterHolon(box.Name)?.Get<SpawnBox>() is not { } template)
        {
            Log.Warning($"there is no box \"{box.Name}\" for {box.Character}");
            Finish();
            return;
        }

        spawnBox = EngineObject.Clone(template, TownCast.Parent, Position);
        if (box.Direction != -1) spawnBox.Transform.Angles = new Vector3(0, MovementController.GetAngleFromDirection(box.Direction), 0);
        spawnBox.OnComplete += Finish;
    }

    /// <summary>The box plays on and goes by itself.</summary>
    protected override void AddCharacter()
    {
        if (spawnBox != null) spawnBox.OnComplete -= Finish;
        base.AddCharacter();
        GameController.FindCharacter(box.Character)?.MovementController?.SetDirectionImmediate(box.Direction);
    }
}
