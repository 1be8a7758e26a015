namespace Match3Engine;

/// <summary>One cell of a conveyor ring.</summary>
public sealed class Transporter : Immovable
{
    internal int TransportId;
    internal Slot slot = null!;
    internal Transporter Next = null!;
    internal Transporter Prev = null!;

    /// <summary>The first cell of the ring; it drives the others.</summary>
    internal bool Main;

    public override Chip? GetChip() => slot.GetChip();

    internal void initWaterBack() { }
}
