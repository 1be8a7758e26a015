namespace Brisvale.Game;

/// <summary>Lasts until all of its characters stand or are gone.</summary>
public abstract class WaitForWalkersAction : ActionBase
{
    readonly List<MovementController> _characters = [];

    public override void Start()
    {
        base.Start();
        _characters.Clear();
    }

    public override void Update()
    {
        if (!_characters.Exists(static x => x != null && x.IsMoving)) Finish();
    }

    /// <summary>None for one who isn't there or can't walk; nobody waits for him.</summary>
    protected MovementController? Await(string characterName)
    {
        var movement = GameController.FindCharacter(characterName)?.MovementController;
        if (movement != null) _characters.Add(movement);
        return movement;
    }
}
