namespace Brisvale.Game;

/// <summary>One behaviour of a special event.</summary>
public abstract class EventPart : Node
{
    public SpecialEventItem EventItem { get; internal set; } = null!;

    protected static GameController Game => GameController.Instance!;

    /// <summary>In every run, perhaps more than once.</summary>
    public virtual void OnInit() { }

    /// <summary>Once in the event's life.</summary>
    public virtual void StartEvent() { }

    /// <summary>At every arrival in the town while it runs.</summary>
    public virtual void UpdateEvent() { }

    /// <summary>After its last day, perhaps more than once.</summary>
    public virtual void EndEvent() { }

    public virtual void Save(EventData.SEvent record) { }

    public virtual void Load(EventData.SEvent record) { }
}
