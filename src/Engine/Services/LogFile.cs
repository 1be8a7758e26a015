using System.Text;

namespace Brisvale.Engine;

/// <summary>
/// Lines of text in the player's folder, written off the frame. At its limit the file becomes "NAME.old" and a new one begins.
/// After a write that failed it takes no more lines.
/// </summary>
public sealed class LogFile(string name, int limit)
{
    readonly IFileStore store = App.Current.Platform.Files;

    byte[] head = [];

    // Known after the first write, and touched only by the thread that writes.
    long size = -1;

    public string Path { get; } = $"{Files.Persistent}/{name}";

    public bool Broken { get; private set; }

    /// <summary>Writes that now, and again wherever a new file begins.</summary>
    public void Begin(string lines)
    {
        Add(lines);
        head = Encoding.UTF8.GetBytes(lines + "\n");
    }

    public void Add(string line)
    {
        if (!Broken) App.Current.FileQueue.Add(() => Append(line), error => Broken |= error != null);
    }

    void Append(string line)
    {
        var bytes = Encoding.UTF8.GetBytes(line + "\n");
        size = size < 0 ? store.Read(Path)?.Length ?? 0 : size;
        if (size > 0 && size + bytes.Length > limit)
        {
            if (store.Has(Path)) store.Move(Path, Path + ".old");
            size = 0;
            bytes = [.. head, .. bytes];
        }

        store.Append(Path, bytes);
        size += bytes.Length;
    }
}
