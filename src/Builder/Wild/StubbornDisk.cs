using System.IO;

namespace Brisvale.Builder.Roaming;

/// <summary>The player's disk on a bad day: it takes nothing, or doesn't give some files.</summary>
sealed class StubbornDisk(IFileStore disk) : IFileStore
{
    /// <summary>In every error that comes of it.</summary>
    public const string Answer = "the disk says no";

    public bool TakesNothing { get; init; }

    /// <summary>The names of files that it doesn't give, nor their copies.</summary>
    public string[] Closed { get; init; } = [];

    public string Persistent => disk.Persistent;

    public string Streaming => disk.Streaming;

    public bool Has(string path) => disk.Has(path);

    public byte[]? Read(string path) =>
        Has(path) && Array.IndexOf(Closed, Files.NameBehind(Path.GetFileName(path))) >= 0 ? throw new UnauthorizedAccessException(Answer) : disk.Read(path);

    public string[] FilesIn(string folder) => disk.FilesIn(folder);

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        AskToTake();
        disk.Write(path, data);
    }

    public void Move(string from, string to)
    {
        AskToTake();
        disk.Move(from, to);
    }

    public void Delete(string path)
    {
        if (Has(path)) AskToTake();
        disk.Delete(path);
    }

    void AskToTake()
    {
        if (TakesNothing) throw new UnauthorizedAccessException(Answer);
    }
}
