namespace Brisvale.Game;

/// <summary>Nothing is saved while a cutscene runs, so none may run for ever.</summary>
public sealed partial class ActionManager
{
    /// <summary>Seconds for which a stage may stand still, unless it is the player whom it waits for.</summary>
    public const float Patience = 60;

    (ActionStage? Stage, int Actions) lastSeen;
    float stillFor;

    void WatchForHang(ActionStage stage)
    {
        var seen = (stage, stage.ActionQueue.Count);
        stillFor = seen == lastSeen ? stillFor + Clock.Delta : 0;
        lastSeen = seen;
        if (stillFor < Patience) return;
        stillFor = 0;
        if (IsPlayersTurn(stage)) return;
        foreach (var action in stage.ActionQueue.FindAll(static x => x.isRunning()))
        {
            Log.Error($"{action.GetType().Name} of quest \"{stage.ParentQuest?.Id}\" doesn't end; the scene goes on without it", this);
            action.Drop();
            action.CurrentState = ActionBase.State.Completed;
        }
    }

    static bool IsPlayersTurn(ActionStage stage) =>
        stage.ActionQueue.Exists(static x => x.isRunning() && x.WaitsForPlayer) || UIMainController.Instance.GetTopActiveWindowNameId() switch
        {
            "" or UIConstants.WINDOW_GAME_UI => false,
            UIConstants.WINDOW_CHARACTER_DIALOGUE => UICharacterDialogueWindow.Current.WaitsForAccept,
            _ => true,
        };
}
