namespace Brisvale.Engine;

/// <summary>Where files lie. Every call may come from any thread; a failed write or move throws an IOException.</summary>
public interface IFileStore
{
    /// <summary>The folder with what the player keeps: saves, preferences, downloads.</summary>
    string Persistent { get; }

    /// <summary>The folder with what ships with the game; never written.</summary>
    string Streaming { get; }

    bool Has(string path);

    /// <summary>null when there is no such file.</summary>
    byte[]? Read(string path);

    /// <summary>Makes the folder when needed. The data is on the disk when the call returns; only this user may read it.</summary>
    void Write(string path, ReadOnlySpan<byte> data);

    /// <summary>Adds to the end of a file, or makes it. The data needn't be on the disk yet.</summary>
    void Append(string path, ReadOnlySpan<byte> data) => Write(path, [.. Read(path) ?? [], .. data]);

    /// <summary>In one step, taking the place of a file that is already there.</summary>
    void Move(string from, string to);

    /// <summary>The paths of the files that lie directly in that folder.</summary>
    string[] FilesIn(string folder);

    /// <summary>Does nothing when there is no such file.</summary>
    void Delete(string path);

    /// <summary>Takes the content of a file that can't be deleted.</summary>
    void Empty(string path) => Write(path, []);
}
