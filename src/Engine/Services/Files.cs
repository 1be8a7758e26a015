using System.IO;
using System.Text;

namespace Brisvale.Engine;

/// <summary>Files that survive a crash in the middle of a write.</summary>
public static class Files
{
    const string Fresh = ".new";
    public const string Backup = ".old";
    const string Bad = ".bad";

    static readonly UTF8Encoding ExactUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
    static readonly string[] Endings = [Fresh, Backup, Bad];

    public static string Persistent => Store.Persistent;

    public static string Streaming => Store.Streaming;

    /// <summary>See <see cref="StopWriting"/>.</summary>
    public static bool AreClosed => App.Exists && Queue.IsClosed;

    static IFileStore Store => App.Current.Platform.Files;

    static FileQueue Queue => App.Current.FileQueue;

    public static bool Has(string path)
    {
        Queue.Finish();
        return Store.Has(path) || Store.Has(path + Backup);
    }

    /// <summary>Writes a new file, puts it in place, and keeps the one before as backup.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> data)
    {
        Queue.Finish();
        if (!AreClosed) Replace(Store, Queue, path, data);
    }

    /// <summary>Writes a new file and puts it in place without a backup, for files that aren't the player's.</summary>
    public static void Put(string path, ReadOnlySpan<byte> data)
    {
        Queue.Finish();
        Store.Write(path + Fresh, data);
        Store.Move(path + Fresh, path);
    }

    /// <summary>Replaces off the frame. Whoever reads the file meanwhile waits for it.</summary>
    /// <param name="path">Full path.</param>
    /// <param name="data">Runs on another thread, so it may only touch what nobody changes.</param>
    /// <param name="done">Hears on the main thread how it went; null means well.</param>
    public static void ReplaceLater(string path, Func<byte[]> data, Action<Exception?> done)
    {
        var (store, queue) = (Store, Queue);
        queue.Add(() => Replace(store, queue, path, data()), done);
    }

    /// <summary>Waits for what is to be replaced later.</summary>
    public static void FinishWriting() => Queue.Finish();

    /// <summary>What a file of the player's says. A damaged one would look whole if its broken characters were replaced.</summary>
    /// <exception cref="DecoderFallbackException">It isn't UTF-8.</exception>
    public static string TextOf(byte[] data) => ExactUtf8.GetString(data);

    /// <summary>The file, or its backup when it is missing or empty.</summary>
    public static byte[]? ReadGood(string path) => ReadGood(path, data => data);

    /// <summary>The file as read gives it. One that makes no sense, or that the disk doesn't give, is put aside, and the backup is taken.</summary>
    /// <param name="path">Full path.</param>
    /// <param name="read">Gives null or throws when the content makes no sense.</param>
    /// <exception cref="ClosedFileException">The disk doesn't give the file, and there is no other copy. It stays where it is.</exception>
    public static T? ReadGood<T>(string path, Func<byte[], T?> read) where T : class => ReadGood(path, read, out _);

    /// <summary>The file as read gives it, else its backup; also tells whether there was a newer version.</summary>
    /// <param name="path">Full path.</param>
    /// <param name="read">Gives null or throws when the content makes no sense.</param>
    /// <param name="isOlder">Also when there is nothing to give. When the file is only missing, the backup is the newest version.</param>
    /// <param name="orElse">Where to look when neither the file nor its backup is good.</param>
    public static T? ReadGood<T>(string path, Func<byte[], T?> read, out bool isOlder, Func<T?>? orElse = null) where T : class
    {
        Queue.Finish();
        var isThere = Store.Has(path);
        var closed = new List<ClosedFileException>();
        var good = ReadOrPutAside(path, read, closed);
        isOlder = good is null && isThere;
        good ??= ReadOrPutAside(path + Backup, read, closed);
        isOlder |= good is null;
        good ??= orElse?.Invoke();
        if (good is null && closed is [var first, ..]) throw first;
        foreach (var file in closed) PutAside(file.Path);
        return good;
    }

    /// <summary>With its backup and what was put aside.</summary>
    public static void Delete(string path)
    {
        Queue.Finish();
        Store.Delete(path);
        Store.Delete(path + Backup);
        Store.Delete(path + Fresh);
        Store.Delete(path + Bad);
        Store.Delete(path + Backup + Bad);
    }

    /// <summary>The player is to be forgotten: this run writes no file any more.</summary>
    public static void StopWriting()
    {
        Queue.Finish();
        Queue.IsClosed = true;
    }

    /// <summary>The name of the file whose backup, new version or broken content this is; else its own.</summary>
    public static string NameBehind(string name)
    {
        while (Array.Exists(Endings, name.EndsWith)) name = Path.GetFileNameWithoutExtension(name);
        return name;
    }

    /// <summary>For work in the queue, which can't wait for itself.</summary>
    internal static void Replace(IFileStore store, FileQueue queue, string path, ReadOnlySpan<byte> data)
    {
        store.Write(path + Fresh, data);
        // A missing file means that the last replacement was cut off here: its backup is the only good one. So it is beside a bad file.
        if (store.Has(path)) store.Move(path, path + (queue.Bad.Contains(path) ? Bad : Backup));
        queue.Bad.Remove(path);
        store.Move(path + Fresh, path);
    }

    /// <summary>The file as read gives it, without a look at the backup. One that can't be read is put aside.</summary>
    public static T? ReadOrPutAside<T>(string path, Func<byte[], T?> read) where T : class
    {
        Queue.Finish();
        var closed = new List<ClosedFileException>();
        var good = ReadOrPutAside(path, read, closed);
        foreach (var file in closed) PutAside(file.Path);
        return good;
    }

    /// <param name="path">Full path.</param>
    /// <param name="read">Gives null or throws when the content makes no sense.</param>
    /// <param name="closed">Gets the file if the disk doesn't give it. It may be whole, so it stays until there is something else to go on with.</param>
    static T? ReadOrPutAside<T>(string path, Func<byte[], T?> read, List<ClosedFileException> closed) where T : class
    {
        byte[]? data;
        try
        {
            data = Store.Read(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            closed.Add(new ClosedFileException(path, e));
            Log.Error(closed[^1].Message);
            return null;
        }

        if (data is null) return null;
        try
        {
            // A disk that fails may leave the name and no content.
            if (data.Length > 0 && read(data) is { } good) return good;
            Log.Error($"{Path.GetFileName(path)} makes no sense, put aside");
        }
        catch (Exception e)
        {
            Log.Error($"{Path.GetFileName(path)} can't be read, put aside: {e.Message}");
        }

        PutAside(path);
        return null;
    }

    /// <summary>Where the folder takes nothing, the file stays until it is replaced.</summary>
    static void PutAside(string path)
    {
        try
        {
            Store.Move(path, path + Bad);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Queue.Bad.Add(path);
            Log.Warning($"{Path.GetFileName(path)} wasn't put aside: {e.Message}");
        }
    }
}
