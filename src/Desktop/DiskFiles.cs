using System.IO;

namespace Brisvale.Desktop;

/// <summary>The player's files in the data folder, where only this user may read them.</summary>
public sealed class DiskFiles(string folder) : IFileStore
{
    public string Persistent => folder;

    public string Streaming => AppContext.BaseDirectory;

    public byte[]? Read(string path)
    {
        try
        {
            return File.ReadAllBytes(path);
        }
        catch (Exception e) when (e is FileNotFoundException or DirectoryNotFoundException)
        {
            return null;
        }
    }

    public void Append(string path, ReadOnlySpan<byte> data)
    {
        if (new FileInfo(path).LinkTarget is not null) Delete(path);
        using var stream = Open(path, FileMode.Append);
        stream.Write(data);
    }

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        // Made anew, because no link may be followed: where others can write into the folder, it could lead the save over another file.
        Delete(path);
        using var stream = Open(path, FileMode.CreateNew);
        stream.Write(data);
        DataFolder.Flush(stream);
    }

    public bool Has(string path) => File.Exists(path);

    public void Move(string from, string to)
    {
        File.Move(from, to, overwrite: true);
        DataFolder.Flush(Path.GetDirectoryName(to)!);
    }

    public string[] FilesIn(string path) => Directory.Exists(path) ? Directory.GetFiles(path) : [];

    public void Delete(string path)
    {
        // Also a link that leads nowhere, which doesn't exist as a file.
        if (Directory.Exists(Path.GetDirectoryName(path))) File.Delete(path);
    }

    public void Empty(string path)
    {
        if (new FileInfo(path).LinkTarget is not null) throw new IOException($"{path} leads to another file");
        using var _ = new FileStream(path, FileMode.Truncate, FileAccess.Write);
    }

    static FileStream Open(string path, FileMode mode)
    {
        DataFolder.Create(Path.GetDirectoryName(path)!);
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        return new FileStream(path, options);
    }
}
