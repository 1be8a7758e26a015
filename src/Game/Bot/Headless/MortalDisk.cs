using System.Threading;

namespace Brisvale.Game;

/// <summary>The disk as one run of the game sees it, which may end in the middle of what it writes.</summary>
public class MortalDisk(IFileStore disk) : PassingDisk(disk)
{
    int stepsLeft = int.MaxValue;

    /// <summary>Writes, moves and deletions until the power fails. Nothing arrives after that.</summary>
    public int StepsLeft
    {
        get => Volatile.Read(ref stepsLeft);
        set => Volatile.Write(ref stepsLeft, value);
    }

    public bool IsDead => StepsLeft < 0;

    /// <summary>The last one leaves half of its data.</summary>
    public override void Write(string path, ReadOnlySpan<byte> data)
    {
        if (!IsDead) base.Write(path, Spend() ? data : data[..(data.Length / 2)]);
    }

    public override void Move(string from, string to)
    {
        if (!IsDead && Spend()) base.Move(from, to);
    }

    public override void Delete(string path)
    {
        if (!IsDead && Has(path) && Spend()) base.Delete(path);
    }

    public override void Empty(string path)
    {
        if (!IsDead && Spend()) base.Empty(path);
    }

    /// <summary>False when the power fails at this step.</summary>
    bool Spend() => StepsLeft == int.MaxValue || Interlocked.Decrement(ref stepsLeft) >= 0;
}
