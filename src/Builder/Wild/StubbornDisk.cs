using System.IO;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>The player's disk on a bad day: it takes nothing, or doesn't give some files.</summary>
sealed class StubbornDisk(IFileStore disk) : PassingDisk(disk)
{
    /// <summary>In every error that comes of it.</summary>
    public const string Answer = "the disk says no";

    public bool TakesNothing { get; set; }

    /// <summary>The names of files that it doesn't give, nor their copies.</summary>
    public string[] Closed { get; set; } = [];

    public override byte[]? Read(string path) =>
        Has(path) && Array.IndexOf(Closed, Files.NameBehind(Path.GetFileName(path))) >= 0 ? throw new UnauthorizedAccessException(Answer) : base.Read(path);

    public override void Write(string path, ReadOnlySpan<byte> data)
    {
        AskToTake();
        base.Write(path, data);
    }

    public override void Move(string from, string to)
    {
        AskToTake();
        base.Move(from, to);
    }

    public override void Delete(string path)
    {
        if (Has(path)) AskToTake();
        base.Delete(path);
    }

    void AskToTake()
    {
        if (TakesNothing) throw new UnauthorizedAccessException(Answer);
    }
}
