using System.IO;

namespace Brisvale.Game.Tests;

/// <summary>A disk that can lose its power after so many changes, or be full for one file.</summary>
sealed class FailingDisk : IFileStore
{
    readonly IFileStore disk = new QuietFiles();

    public int ChangesLeft { get; set; } = int.MaxValue;

    /// <summary>A part of the name of a file that can't be written.</summary>
    public string? FullFor { get; set; }

    /// <summary>The files that were put into their place.</summary>
    public List<string> Replaced { get; } = [];

    public string Persistent => disk.Persistent;

    public string Streaming => disk.Streaming;

    public bool Has(string path) => disk.Has(path);

    public byte[]? Read(string path) => disk.Read(path);

    public string[] FilesIn(string folder) => disk.FilesIn(folder);

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        if (FullFor is not null && path.Contains(FullFor)) throw new IOException("the disk is full");
        if (ChangesLeft-- > 0) disk.Write(path, data);
    }

    public void Move(string from, string to)
    {
        if (ChangesLeft-- <= 0) return;
        disk.Move(from, to);
        Replaced.Add(to);
    }

    public void Delete(string path)
    {
        if (ChangesLeft-- > 0) disk.Delete(path);
    }
}
