namespace Brisvale.Game;

/// <summary>The template of one question about the state of the game.</summary>
public class ConditionNode : Node
{
    /// <summary>A new condition at every call.</summary>
    public virtual ActionConditionBase? GetCondition() => null;

    /// <summary>Asks afresh; a node that builds nothing is in nobody's way.</summary>
    public bool Holds()
    {
        if (GetCondition() is not { } condition) return true;
        condition.Update();
        return condition.GetState();
    }
}
