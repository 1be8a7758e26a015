using System.IO;

namespace Brisvale.Desktop;

/// <summary>The player's files in the home folder, where only this user may read them.</summary>
sealed class DiskFiles : IFileStore
{
    const UnixFileMode OnlyMe = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    public string Persistent { get; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "brisvale");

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
        using var stream = Open(path, FileMode.Append);
        stream.Write(data);
    }

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        using var stream = Open(path, FileMode.Create);
        stream.Write(data);
        stream.Flush(flushToDisk: true);
    }

    public bool Has(string path) => File.Exists(path);

    public void Move(string from, string to) => File.Move(from, to, overwrite: true);

    public string[] FilesIn(string folder) => Directory.Exists(folder) ? Directory.GetFiles(folder) : [];

    public void Delete(string path)
    {
        if (File.Exists(path)) File.Delete(path);
    }

    static FileStream Open(string path, FileMode mode)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!, OnlyMe | UnixFileMode.UserExecute);
        return new FileStream(path, new FileStreamOptions { Mode = mode, Access = FileAccess.Write, UnixCreateMode = OnlyMe });
    }
}
