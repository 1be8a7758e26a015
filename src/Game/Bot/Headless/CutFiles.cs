namespace Brisvale.Game;

/// <summary>The disk as one run of the game sees it. Once it is cut, what that run does no longer arrives.</summary>
sealed class CutFiles(IFileStore disk) : IFileStore
{
    public volatile bool IsCut;

    public string Persistent => disk.Persistent;

    public string Streaming => disk.Streaming;

    public bool Has(string path) => disk.Has(path);

    public byte[]? Read(string path) => disk.Read(path);

    public string[] FilesIn(string folder) => disk.FilesIn(folder);

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        if (!IsCut) disk.Write(path, data);
    }

    public void Move(string from, string to)
    {
        if (!IsCut) disk.Move(from, to);
    }

    public void Delete(string path)
    {
        if (!IsCut) disk.Delete(path);
    }

    public void Empty(string path)
    {
        if (!IsCut) disk.Empty(path);
    }
}
