namespace Brisvale.Game;

/// <summary>Nothing is saved while a cutscene runs, yet nobody who closes the game shall find gone what stood there.</summary>
public sealed partial class ActionManager
{
    /// <summary>Something that is queued, or was, has asked the player.</summary>
    bool hasQuestion;

    /// <summary>
    /// Before the game closes: ends, as a skip does, and so saves what has no text left that the player hasn't seen. An answer that was given
    /// is worth more than the lines behind it. Anything else plays again from its beginning.
    /// </summary>
    public void EndIfTold()
    {
        while (IsRunning && !IsAhead(static x => x.Asks) && (hasQuestion || !IsAhead(static x => x.Tells))) NextStage();
    }

    bool IsAhead(Predicate<ActionBase> what) => StageQueue.Exists(stage => stage.ActionQueue.Exists(what));
}
