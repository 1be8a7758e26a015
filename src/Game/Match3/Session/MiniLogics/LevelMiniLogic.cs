using Match3Level;

namespace Match3Engine;

/// <summary>A rule that some levels have beside their goals. The level isn't won before it is complete.</summary>
public abstract class LevelMiniLogic : Behaviour
{
    public virtual bool IsComplete { get; protected set; }

    /// <summary>Reads its settings from the level file.</summary>
    public abstract void Initialize(FieldData data);

    /// <summary>It holds the win back no longer.</summary>
    protected void Complete()
    {
        if (IsComplete) return;
        IsComplete = true;
        SessionAssistant.logic?.LookForWin();
    }
}
