namespace Brisvale.Game;

/// <summary>A question about the state of the game: <see cref="Update"/> asks it, <see cref="GetState"/> gives the answer.</summary>
public class ActionConditionBase
{
    public ActionStage? ParentStage;

    protected bool _state;

    public virtual void Update() { }

    public virtual bool GetState() => _state;
}
