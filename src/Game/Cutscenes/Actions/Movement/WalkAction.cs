namespace Brisvale.Game;

/// <summary>Sends one character somewhere.</summary>
public abstract class WalkNode : ActionNode
{
    /// <summary>When empty, whoever runs the stage.</summary>
    public string CharacterName = "";

    public int DirectionToLookAfter = -1;

    /// <summary>Units a second; 0 is his own pace.</summary>
    public float Speed;
}

/// <summary>Lasts until its character stands: at his goal, or at once where there is no way.</summary>
public abstract class WalkAction(WalkNode node) : ActionBase
{
    protected MovementController? _characterMoveController;

    /// <summary>Whether he stops where he is when his stage is ended.</summary>
    protected virtual bool StopsAtFinish => true;

    /// <summary>Whether he stops where he is when the action is skipped.</summary>
    protected virtual bool StopsAtSkip => true;

    public override void Start()
    {
        base.Start();
        _characterMoveController = FindWalker(NameOrOwner(node.CharacterName))?.MovementController;
        if (_characterMoveController.OrNull() is { } movement) Send(movement);
        else Finish();
    }

    public override void Update()
    {
        if (_characterMoveController == null || !_characterMoveController.IsMoving) Finish();
    }

    public override void Finish()
    {
        base.Finish();
        LetGo(StopsAtFinish);
    }

    public override void ForceFinish()
    {
        base.ForceFinish();
        LetGo(StopsAtSkip);
    }

    protected virtual BaseCharacter? FindWalker(string name) => GameController.FindCharacter(name);

    protected abstract void Send(MovementController movement);

    // A later walk of his is no longer this action's to stop.
    void LetGo(bool stop)
    {
        if (stop && _characterMoveController != null) _characterMoveController.Stop();
        _characterMoveController = null;
    }
}
