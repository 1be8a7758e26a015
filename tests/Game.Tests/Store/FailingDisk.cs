using System.IO;

namespace Brisvale.Game.Tests;

/// <summary>A disk that can lose its power after so many changes, or be full for one file.</summary>
sealed class FailingDisk() : MortalDisk(new QuietFiles())
{
    /// <summary>A part of the name of a file that can't be written.</summary>
    public string? FullFor { get; set; }

    /// <summary>The files that were put into their place.</summary>
    public List<string> Replaced { get; } = [];

    public override void Write(string path, ReadOnlySpan<byte> data)
    {
        if (FullFor is not null && path.Contains(FullFor)) throw new IOException("the disk is full");
        base.Write(path, data);
    }

    public override void Move(string from, string to)
    {
        base.Move(from, to);
        if (!IsDead) Replaced.Add(to);
    }
}
