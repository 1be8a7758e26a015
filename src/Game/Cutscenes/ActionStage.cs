namespace Brisvale.Game;

/// <summary>Actions that run one after the other; a detached one lets the next start beside it.</summary>
public sealed class ActionStage
{
    public const int MaxWeight = 10;

    public enum StageType
    {
        Quest = 0,
        Character = 1,
        Final = 2,
    }

    public List<ActionBase> ActionQueue = [];
    public List<ActionConditionBase> Conditions = [];
    public Quest? ParentQuest;
    public IActionOwner? ActionOwner;
    public bool IsRunning;
    public bool IsFinished;
    public string Name = "";
    public StageType Owner;

    /// <summary>Its share among the idle stages while its conditions hold.</summary>
    public int BaseWeight;

    /// <summary>Its share now.</summary>
    public int Weight;

    public void AddActions(List<ActionNode> nodes)
    {
        foreach (var node in nodes)
        {
            if (node.GetAction(this) is not { } action) continue;
            action.ParentStage = this;
            ActionQueue.Add(action);
        }
    }

    /// <summary>The name as it stands; for an empty one, that of the character who runs the stage.</summary>
    public string NameOrOwner(string? characterName)
    {
        var name = characterName ?? "";
        if (name.Length == 0) ActionOwner?.TryRenameCharacterName(ref name);
        return name;
    }

    /// <summary>False for an empty stage, which is finished at once: else it would hold its queue for ever.</summary>
    public bool Start()
    {
        IsRunning = ActionQueue.Count > 0;
        IsFinished = !IsRunning;
        return IsRunning;
    }

    public void Update()
    {
        if (!IsRunning) return;
        if (ActionQueue.Count == 0)
        {
            Stop();
            return;
        }

        var isHeld = false;
        // An action may empty the queue, or add to it.
        for (var i = 0; i < ActionQueue.Count; i++)
        {
            var action = ActionQueue[i];
            if (action.isRunning()) Guard(action, static x => x.Update());
            isHeld |= action.IsRunning();
        }

        Advance(isHeld);
    }

    /// <summary>Ends what runs; what has not begun is dropped.</summary>
    public bool Stop()
    {
        for (var i = 0; i < ActionQueue.Count; i++)
            if (ActionQueue[i].isRunning())
                Guard(ActionQueue[i], static x => x.Finish());
        ActionQueue.Clear();
        (IsRunning, IsFinished) = (false, true);
        return true;
    }

    /// <summary>Skips all actions. A running stage ends in its next frame.</summary>
    public void ForceFinish()
    {
        for (var i = 0; i < ActionQueue.Count; i++)
        {
            if (ActionQueue[i].IsRunning()) Guard(ActionQueue[i], static x => x.Finish());
            else Guard(ActionQueue[i], static x => x.ForceFinish());
        }

        ActionQueue.Clear();
    }

    /// <summary>Skips the actions in front of the first one of exactly that class.</summary>
    public void ForceFinishUpTo(Type actionType)
    {
        for (var i = 0; i < ActionQueue.Count && ActionQueue[i].GetType() != actionType; i++) Guard(ActionQueue[i], static x => x.ForceFinish());
    }

    /// <summary>Takes all completed actions away now, and not one in each frame.</summary>
    public void RemoveCompleted() => ActionQueue.RemoveAll(static x => x.IsCompleted());

    public void Reset()
    {
        foreach (var action in ActionQueue) action.Reset();
    }

    /// <summary>A stage that runs the very same actions anew, and leaves this one's list as it is.</summary>
    public ActionStage Duplicate()
    {
        Reset();
        return new ActionStage
        {
            ActionQueue = [.. ActionQueue],
            ParentQuest = ParentQuest,
            IsRunning = IsRunning,
            IsFinished = IsFinished,
            Name = Name,
            Owner = Owner,
            ActionOwner = ActionOwner,
        };
    }

    public ActionStage DuplicateWithConditions()
    {
        var copy = Duplicate();
        (copy.Conditions, copy.BaseWeight, copy.Weight) = ([.. Conditions], BaseWeight, Weight);
        return copy;
    }

    /// <summary>Works out <see cref="Weight"/>; true when the stage may be drawn.</summary>
    public bool UpdateConditions()
    {
        if (BaseWeight <= 0) return false;
        Weight = BaseWeight = Math.Min(BaseWeight, MaxWeight);
        foreach (var condition in Conditions)
        {
            condition.Update();
            if (condition.GetState()) continue;
            Weight = 0;
            return false;
        }

        return true;
    }

    /// <summary>Takes one completed action away, or starts those whose turn it is.</summary>
    void Advance(bool isHeld)
    {
        for (var i = 0; i < ActionQueue.Count; i++)
        {
            var action = ActionQueue[i];
            if (action.IsCompleted())
            {
                ActionQueue.RemoveAt(i);
                return;
            }

            if (action.CurrentState != ActionBase.State.Waiting || isHeld) continue;
            Guard(action, static x => x.Start());
            if (!action.DoNotWaitForFinish) return;
        }
    }

    /// <summary>An action that fails counts as done: nothing is saved while a scene hangs.</summary>
    static void Guard(ActionBase action, Action<ActionBase> step)
    {
        try
        {
            step(action);
        }
        catch (Exception e)
        {
            Log.Exception(e, action);
            action.CurrentState = ActionBase.State.Completed;
        }
    }
}
