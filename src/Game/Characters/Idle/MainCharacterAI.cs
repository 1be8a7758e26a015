using Passers;

namespace Brisvale.Game;

/// <summary>What a character does while no cutscene holds it: it draws one stage after the other, by their weights.</summary>
public sealed partial class MainCharacterAI : Behaviour, IActionOwner
{
    /// <summary>Seconds between two looks at the conditions.</summary>
    const float ConditionTime = 1;

    // Set by the template.
    public bool MainCharacter;
    public bool IsEnabled = true;

    /// <summary>It greets the player, and has a word after a level.</summary>
    public bool speaks = true;

    public string characterName = "";

    OrderedDictionary<string, ActionStage> availableActions = [];
    List<ActionStage> actionQueue = [];
    ActionStage? currentClickStage;
    float _conditionTimer;

    /// <summary>When one of the stages has run, or none may, the everyday ones come back.</summary>
    bool _ClearAfterRun;

    /// <summary>The last draw found nothing; the next one waits for the conditions.</summary>
    bool foundNothing;

    public bool AiIsRunning { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Of a passer-by: its everyday stages come from there.</summary>
    public PassersData? passerData { get; set; }

    public IReadOnlyDictionary<string, ActionStage> AvailableActions => availableActions;

    /// <summary>The first one is the present one.</summary>
    public IReadOnlyList<ActionStage> ActionQueue => actionQueue;

    public void StartIdle() => AiIsRunning = true;

    public ActionStage? GetCurrentAction() => actionQueue.Count > 0 ? actionQueue[0] : null;

    public bool TryRenameCharacterName(ref string characterName)
    {
        if (this.characterName.Length > 0) characterName = this.characterName;
        return this.characterName.Length > 0;
    }

    public void Enable(bool a)
    {
        IsEnabled = a;
        if (!a) StopStages();
    }

    /// <summary>A pause skips the rest of what it does; afterwards it begins with its everyday stages.</summary>
    public void Pause(bool a)
    {
        IsPaused = a;
        if (!a)
        {
            AiIsRunning = true;
        }
        else if (actionQueue.Count > 0)
        {
            foreach (var stage in actionQueue.ToArray()) stage.ForceFinish();
            ClearActions();
        }
    }

    /// <summary>A stage whose conditions fail changes nothing.</summary>
    /// <param name="actionStage">Comes after those that are queued.</param>
    /// <param name="reset">Drops those first.</param>
    public void AddStageToActionQueue(ActionStage actionStage, bool reset)
    {
        if (!actionStage.UpdateConditions()) return;
        if (reset) StopStages();
        actionQueue.Add(actionStage);
    }

    public void RemoveActionsStage(string name) => availableActions.Remove(name);

    public void ClearActions()
    {
        availableActions.Clear();
        Finish();
    }

    public void Finish()
    {
        StopStages();
        (AiIsRunning, foundNothing) = (false, false);
    }

    /// <summary>Gives up the present stage, and goes on with another.</summary>
    public void BreakStage()
    {
        if (AiIsRunning && GetCurrentAction() is { IsRunning: true } stage) stage.Stop();
    }

    /// <summary>Answers a tap; what it was doing goes on afterwards.</summary>
    public void StartClickAction()
    {
        if (!AiIsRunning || IsPaused || !IsEnabled || currentClickStage is not null) return;
        var kept = (availableActions, actionQueue, _ClearAfterRun);
        LoadClickActions();
        AddRandomActionToQueue();
        currentClickStage = GetCurrentAction();
        (availableActions, actionQueue, _ClearAfterRun) = kept;
        if (currentClickStage is not null) actionQueue.Insert(0, currentClickStage);
        AiIsRunning = true;
    }

    public void AddRandomActionToQueue()
    {
        if (availableActions.Count == 0 && !LoadDefaultActions()) return;
        var lot = Rand.Looks.Int(0, UpdateWeights());
        foreach (var stage in availableActions.Values)
        {
            if ((lot -= Math.Max(stage.Weight, 0)) >= 0) continue;
            actionQueue.Add(stage.Duplicate());
            return;
        }
    }

    public void GetNextAction()
    {
        if (actionQueue.Count == 0) AddRandomActionToQueue();
        foundNothing = actionQueue.Count == 0;
        if (GetCurrentAction() is { IsRunning: false } stage) stage.Start();
    }

    protected override void OnFirstFrame()
    {
        if (MainCharacter && GameController.HasInstance) GameController.Instance!.OnMatch3Completed += OnBackFromLevel;
    }

    protected override void OnDestroy()
    {
        if (MainCharacter && GameController.HasInstance) GameController.Instance!.OnMatch3Completed -= OnBackFromLevel;
    }

    protected override void OnTick()
    {
        if (!IsEnabled || ActionManager.HasInstance && ActionManager.Instance!.IsPaused) return;
        if ((_conditionTimer += Clock.Delta) > ConditionTime)
        {
            (_conditionTimer, foundNothing) = (0, false);
            // A draw asks the conditions itself.
            if (_ClearAfterRun && UpdateWeights() == 0) LoadDefaultActions();
        }

        if (AiIsRunning && !IsPaused) Serve();
    }

    void OnBackFromLevel(bool? win)
    {
        if (win is { } won && IsEnabled && !IsPaused) LoadAfterMatch3Actions(won);
    }

    void Serve()
    {
        if (GetCurrentAction() is not { } stage)
        {
            if (!foundNothing) GetNextAction();
        }
        else if (stage.IsRunning)
        {
            stage.Update();
        }
        else if (stage.IsFinished)
        {
            currentClickStage = null;
            actionQueue.RemoveAt(0);
            if (_ClearAfterRun) LoadDefaultActions();
        }
        else
        {
            stage.Start();
        }
    }

    /// <summary>Their sum.</summary>
    int UpdateWeights()
    {
        var sum = 0;
        foreach (var stage in availableActions.Values)
            if (stage.UpdateConditions())
                sum += stage.Weight;
        return sum;
    }

    void StopStages()
    {
        for (var i = 0; i < actionQueue.Count; i++)
            if (actionQueue[i].IsRunning)
                actionQueue[i].Stop();
        actionQueue.Clear();
        currentClickStage = null;
    }
}
