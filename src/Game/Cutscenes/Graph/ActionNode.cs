namespace Brisvale.Game;

/// <summary>The template of one action.</summary>
public class ActionNode : Node
{
    /// <summary>The next action starts beside this one. Not every kind heeds it.</summary>
    public bool DoNotWaitForFinish;

    /// <summary>A new action at every call; none for a kind without effect.</summary>
    public virtual ActionBase? GetAction(ActionStage parentStage) => null;

    /// <summary>Hands <see cref="DoNotWaitForFinish"/> on; an action that doesn't pass here always holds its stage.</summary>
    protected ActionBase Detachable(ActionBase action)
    {
        action.DoNotWaitForFinish = DoNotWaitForFinish;
        return action;
    }
}
