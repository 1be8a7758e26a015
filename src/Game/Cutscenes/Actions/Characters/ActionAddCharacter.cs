namespace Brisvale.Game;

/// <summary>Somebody is there at once, and from then on only the scene moves him.</summary>
public class AddCharacterNode : ActionNode
{
    /// <summary>When empty, the template of the character's name.</summary>
    public string characterBlueprintName = "";

    public string characterName = "";
    public float positionx, positiony, positionUp;
    public bool applyStartDirection;
    public int startDirection = -1;
    public bool immediate;

    /// <summary>A waypoint in place of the position. On one that is a seat, he sits.</summary>
    public string place = "";

    /// <summary>Unless he lives in the town already, he only comes for this scene.</summary>
    public bool guest;

    public override ActionBase GetAction(ActionStage parentStage) => Detachable(new ActionAddCharacter(this));
}

public class ActionAddCharacter(AddCharacterNode node) : ActionBase
{
    protected Vector3 Position => new(node.positionx, node.positionUp, node.positiony);

    public override void Prepare(PictureStock pictures)
    {
        pictures.AddAll(GameController.GetCharacterHolon(node.characterBlueprintName.Length > 0 ? node.characterBlueprintName : node.characterName));
        if (!node.guest) MainCharacterAI.ReadAhead(node.characterName);
    }

    public override void Claim(SceneGround ground) => ground.Add(node.characterName, node.place, Position);

    public override void Start()
    {
        base.Start();
        Enter();
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        AddCharacter();
    }

    /// <summary>Makes the character unless he is there, takes him out of his everyday life and puts him there.</summary>
    internal static BaseCharacter? Put(string blueprint, string name, Vector3 position, string place = "", bool guest = false)
    {
        var character = GameController.FindCharacter(name);
        var isGuest = guest && (character == null || character.IsGuest);
        if (character == null && GameController.HasInstance)
            GameController.Instance!.CreateCharacterInScene(blueprint.Length > 0 ? blueprint : name, name, position, Vector3.Zero, out character,
                idleEnabled: true);
        if (character == null) return null;

        character.IsGuest = isGuest;
        if (!character.IsOnStage) character.AnimController?.CutGesture();
        character.CharacterAI?.Enable(true);
        character.TakeOnStage();
        character.AnimController?.EndGestures();
        if (character.MovementController is not { } movement) character.SetPosition(position);
        else movement.PlaceAt(place.Length > 0 && movement.pathfinder != null ? movement.pathfinder.GetNamedPoint(place) : position, -1);
        // A passer-by plays along, but doesn't move in.
        if (!isGuest && character.CharacterAI?.passerData == null) StorageController.Instance?.AddCharactersInCache(character);
        return character;
    }

    protected virtual void Enter()
    {
        AddCharacter();
        Finish();
    }

    protected virtual void AddCharacter()
    {
        var character = Put(node.characterBlueprintName, node.characterName, Position, node.place, node.guest);
        if (character != null && node.applyStartDirection) ActionSetDirection.Turn(character, node.startDirection, node.immediate);
    }
}
