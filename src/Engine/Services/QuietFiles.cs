using System.Collections.Concurrent;
using System.IO;

namespace Brisvale.Engine;

/// <summary>Files in memory: a headless run never touches those of the player.</summary>
public sealed class QuietFiles : IFileStore
{
    readonly ConcurrentDictionary<string, byte[]> files = new();

    public string Persistent => "/player";

    public string Streaming => "/game";

    public bool Has(string path) => files.ContainsKey(path);

    public byte[]? Read(string path) => files.TryGetValue(path, out var data) ? (byte[])data.Clone() : null;

    public void Write(string path, ReadOnlySpan<byte> data) => files[path] = data.ToArray();

    public void Move(string from, string to)
    {
        if (!files.TryRemove(from, out var data)) throw new FileNotFoundException("no such file", from);
        files[to] = data;
    }

    public string[] FilesIn(string folder) => Array.FindAll([.. files.Keys], path => Path.GetDirectoryName(path) == folder);

    public void Delete(string path) => files.TryRemove(path, out _);

    /// <summary>All files as they are now, on a disk of their own.</summary>
    public QuietFiles Copy()
    {
        var copy = new QuietFiles();
        foreach (var (path, data) in files) copy.files[path] = data;
        return copy;
    }
}
