namespace Match3Engine;

/// <summary>One goal of a level: so many things of one id. A thing counts when its picture has arrived.</summary>
public abstract class CollectingTask
{
    int _collected;
    int _need;

    /// <summary>Those that are on their way count here already.</summary>
    int _collectedWithoutFly;

    bool _completeEventInvoke;

    protected CollectingTask(int target, int need)
    {
        TargetId = target;
        _need = need;
    }

    /// <summary>Raised with every change of the numbers.</summary>
    public event Action<CollectingTask>? OnUpdate;

    /// <summary>Raised once, when the last one has arrived.</summary>
    public event Action<CollectingTask>? OnComplete;

    public int TargetId { get; }

    public int Collected
    {
        get => _collected;
        private set
        {
            _collected = value;
            OnUpdate?.Invoke(this);
        }
    }

    public int Need
    {
        get => _need;
        set
        {
            _need = value;
            OnUpdate?.Invoke(this);
        }
    }

    /// <summary>It stands on the goal panel, and the level isn't won without it.</summary>
    public virtual bool Main => true;

    /// <summary>Enough are on their way.</summary>
    public bool Complete => _collectedWithoutFly >= Need;

    /// <summary>Enough have arrived.</summary>
    public bool CompleteProcces => Collected >= Need;

    /// <summary>Brings one thing to the goal and counts it. The board isn't still before that.</summary>
    public Steps CollectAction(CollectItemData data, Behaviour host)
    {
        _collectedWithoutFly++;
        using var busy = SessionAssistant.main.processing.Take(host);
        yield return host.Run(DoCollectAction(data));
    }

    /// <summary>False when no more chips of that id drop, and this one is needed.</summary>
    public bool CanReplace(int id) => id != TargetId || ChipSet.HasChip(id);

    /// <summary>Flies the thing to its place and then calls Count.</summary>
    protected abstract Steps DoCollectAction(CollectItemData data);

    /// <summary>What flies: a template that the thing names, else a copy of its picture.</summary>
    internal static SceneObject MakePiece(in CollectItemData data) => string.IsNullOrEmpty(data.blueprintName)
        ? CollectLevelLogic.GetCopyChip(data.item)
        : ContentAssistant.main.GetItem(data.blueprintName, data.bornPos);

    /// <summary>Where the flight leads at first; downward unless the thing has a wish.</summary>
    internal static Vector3 GetPunch(in CollectItemData data) =>
        data.punchDir == Vector3.Zero ? Utils.Rotate2DVec(-Vector3.UnitY, Rand.Int(-20, 20)) : data.punchDir;

    internal static float GetUpScale(in CollectItemData data) => data.upScale == 0 ? 1 : data.upScale;

    protected void Count(int number)
    {
        Collected += number;
        if (_completeEventInvoke || !CompleteProcces) return;
        _completeEventInvoke = true;
        OnComplete?.Invoke(this);
    }
}
