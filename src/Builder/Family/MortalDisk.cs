using System.Threading;

namespace Brisvale.Builder.Households;

/// <summary>A device's disk during one run of the game, which may end in the middle of what it writes.</summary>
sealed class MortalDisk(IFileStore disk) : IFileStore
{
    int stepsLeft = int.MaxValue;

    /// <summary>Writes, moves and deletions until the power fails.</summary>
    public int StepsLeft
    {
        get => stepsLeft;
        set => stepsLeft = value;
    }

    public bool IsDead => Volatile.Read(ref stepsLeft) < 0;

    public string Persistent => disk.Persistent;

    public string Streaming => disk.Streaming;

    public bool Has(string path) => disk.Has(path);

    public byte[]? Read(string path) => disk.Read(path);

    public string[] FilesIn(string folder) => disk.FilesIn(folder);

    /// <summary>The last one leaves half of its data.</summary>
    public void Write(string path, ReadOnlySpan<byte> data)
    {
        if (IsDead) return;
        disk.Write(path, Spend() ? data : data[..(data.Length / 2)]);
    }

    public void Move(string from, string to)
    {
        if (!IsDead && Spend()) disk.Move(from, to);
    }

    public void Delete(string path)
    {
        if (!disk.Has(path)) return;
        if (!IsDead && Spend()) disk.Delete(path);
    }

    /// <summary>False when the power fails at this step.</summary>
    bool Spend() => stepsLeft == int.MaxValue || Interlocked.Decrement(ref stepsLeft) >= 0;
}
