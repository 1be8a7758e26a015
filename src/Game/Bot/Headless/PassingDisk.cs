namespace Brisvale.Game;

/// <summary>Passes everything on to another disk. What goes wrong on the way is up to those that derive from it.</summary>
public abstract class PassingDisk(IFileStore disk) : IFileStore
{
    public string Persistent => disk.Persistent;

    public string Streaming => disk.Streaming;

    public bool Has(string path) => disk.Has(path);

    public virtual byte[]? Read(string path) => disk.Read(path);

    public string[] FilesIn(string folder) => disk.FilesIn(folder);

    public virtual void Write(string path, ReadOnlySpan<byte> data) => disk.Write(path, data);

    public virtual void Move(string from, string to) => disk.Move(from, to);

    public virtual void Delete(string path) => disk.Delete(path);

    public virtual void Empty(string path) => disk.Empty(path);
}
