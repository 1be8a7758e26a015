using System.IO;

namespace Brisvale.Engine;

/// <summary>A file is there, and the disk doesn't give it: it may belong to another user, or lie on a bad sector.</summary>
public sealed class ClosedFileException(string path, Exception reason) : IOException($"{path} can't be read: {reason.Message}", reason)
{
    public string Path => path;
}
