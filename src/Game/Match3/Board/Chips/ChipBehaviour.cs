namespace Match3Engine;

/// <summary>A part of a chip or cell that answers the board's named messages.</summary>
public abstract class ChipBehaviour : Behaviour
{
    /// <summary>Listeners with a lower number are called first.</summary>
    public virtual int Priority { get; protected set; }

    /// <summary>Listeners after this one aren't called.</summary>
    public virtual bool StopDispatch { get; protected set; }

    /// <summary>The chip that it belongs to.</summary>
    public abstract Chip? GetChip();
}
