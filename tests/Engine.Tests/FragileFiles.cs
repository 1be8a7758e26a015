using System.Collections.Concurrent;
using System.IO;
using System.Linq;
using System.Threading;

namespace Brisvale.Engine.Tests;

/// <summary>Files in memory whose disk breaks after some steps. The game writes to them from a thread of its own.</summary>
sealed class FragileFiles : IFileStore
{
    readonly ConcurrentDictionary<string, byte[]> files = new();
    int stepsLeft = int.MaxValue;

    /// <summary>Writes and moves that still succeed. The write that breaks leaves half of its data.</summary>
    public int StepsLeft
    {
        get => Volatile.Read(ref stepsLeft);
        set => Volatile.Write(ref stepsLeft, value);
    }

    /// <summary>Bytes for all files together. The write that finds too little uses up what there is.</summary>
    public int Room { get; set; } = int.MaxValue;

    /// <summary>Files that are there, and that the disk doesn't give.</summary>
    public HashSet<string> Closed { get; } = [];

    /// <summary>Files that another program holds: they can be read, and nothing else.</summary>
    public HashSet<string> Held { get; } = [];

    /// <summary>No file can be made, moved or deleted there, and those that lie there can be written to.</summary>
    public bool IsFolderClosed { get; set; }

    public IEnumerable<byte[]> All => files.Values;

    public int Used => files.Values.Sum(static data => data.Length);

    public string Persistent => "/player";

    public string Streaming => "/game";

    public bool Has(string path) => files.ContainsKey(path);

    public byte[]? Read(string path) => Closed.Contains(path) ? throw new UnauthorizedAccessException("not yours") : files.GetValueOrDefault(path);

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        Ask(path);
        files[path] = data[..(data.Length / 2)].ToArray();
        Spend();
        files[path] = [];
        var left = Math.Max(Room - Used, 0);
        files[path] = data[..Math.Min(data.Length, left)].ToArray();
        if (data.Length > left) throw new IOException("the disk is full");
    }

    public void Move(string from, string to)
    {
        Ask(from);
        Ask(to);
        Spend();
        files.TryRemove(from, out var data);
        files[to] = data!;
        if (Closed.Remove(from)) Closed.Add(to);
        else Closed.Remove(to);
    }

    public string[] FilesIn(string folder) => Array.FindAll([.. files.Keys], path => Path.GetDirectoryName(path) == folder);

    public void Delete(string path)
    {
        if (!Has(path)) return;
        Ask(path);
        files.TryRemove(path, out _);
    }

    public void Empty(string path) => files[path] = Held.Contains(path) ? throw new IOException("in use") : [];

    void Ask(string path)
    {
        if (IsFolderClosed) throw new UnauthorizedAccessException("not your folder");
        if (Held.Contains(path)) throw new IOException("in use");
    }

    void Spend()
    {
        if (Interlocked.Decrement(ref stepsLeft) < 0) throw new IOException("the disk is full");
    }
}
