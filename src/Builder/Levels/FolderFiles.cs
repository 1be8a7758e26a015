/*
 * Serves an app's file access straight from disk, with one folder as both its persistent and its
 * streaming place.
 */
using System.IO;

namespace Brisvale.Builder.Levels;

/// <summary>What an app saves goes into that folder.</summary>
sealed class FolderFiles(string folder) : IFileStore
{
    /// <summary>
    /// The methods below use paths as given, so callers must build them from this folder.
    /// </summary>
    public string Persistent => folder;
    public string Streaming => folder;

    public bool Has(string path) => File.Exists(path);
    public byte[]? Read(string path) => File.Exists(path) ? File.ReadAllBytes(path) : null;
    public void Write(string path, ReadOnlySpan<byte> data) => File.WriteAllBytes(path, data);
    public void Move(string from, string to) => File.Move(from, to, overwrite: true);
    public string[] FilesIn(string path) => Directory.GetFiles(path);
    public void Delete(string path) => File.Delete(path);
}
