using System.IO;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace Brisvale.Engine;

/// <summary>
/// Many small files in one, read one by one when they are asked for. Names are paths below the content folder, with
/// extension; look-ups ignore case, the extension and doubled slashes.
/// </summary>
public sealed class Pack : IDisposable
{
    const uint Mark = 0x4B415042; // "BPAK"
    const int MaxFiles = 100_000;

    readonly record struct Place(string Name, long Start, int Length);

    // One of the two holds the files.
    SafeFileHandle? file;
    byte[]? bytes;

    readonly Dictionary<string, Place> places = new(StringComparer.OrdinalIgnoreCase);

    Pack() { }

    /// <summary>The files' names as they were written, in their order.</summary>
    public IEnumerable<string> Names
    {
        get
        {
            foreach (var place in places.Values) yield return place.Name;
        }
    }

    /// <summary>None when there is no such file, or when it isn't a pack.</summary>
    public static Pack? Open(string path)
    {
        if (!File.Exists(path)) return null;
        using var stream = File.OpenRead(path);
        var pack = ReadNames(stream);
        pack?.file = File.OpenHandle(path);
        return pack;
    }

    /// <summary>None when the bytes aren't a pack.</summary>
    public static Pack? From(byte[] bytes)
    {
        var pack = ReadNames(new MemoryStream(bytes));
        pack?.bytes = bytes;
        return pack;
    }

    /// <summary>The name of the file that the key leads to, as it was written.</summary>
    public string? Find(string key) => TryFind(key, out var place) ? place.Name : null;

    /// <summary>The whole file; none when the pack doesn't hold it.</summary>
    public byte[]? Read(string key)
    {
        if (!TryFind(key, out var place)) return null;
        if (bytes != null) return bytes.AsSpan((int)place.Start, place.Length).ToArray();
        var data = new byte[place.Length];
        var done = 0;
        while (done < data.Length)
        {
            var read = RandomAccess.Read(file!, data.AsSpan(done), place.Start + done);
            if (read == 0) throw new EndOfStreamException(place.Name);
            done += read;
        }
        return data;
    }

    public void Dispose() => file?.Dispose();

    /// <summary>Writes a pack that <see cref="Open"/> reads.</summary>
    public static void Write(string path, IReadOnlyList<(string Name, byte[] Data)> files)
    {
        using var stream = File.Create(path);
        Write(stream, files);
    }

    internal static void Write(Stream stream, IReadOnlyList<(string Name, byte[] Data)> files)
    {
        using var writer = new BinaryWriter(stream, Encoding.UTF8, leaveOpen: true);
        writer.Write(Mark);
        writer.Write(files.Count);
        writer.Write(0L);
        foreach (var (name, data) in files)
        {
            writer.Write(name);
            writer.Write(data.Length);
        }
        var start = stream.Position;
        foreach (var (_, data) in files) writer.Write(data);
        writer.Seek(2 * sizeof(int), SeekOrigin.Begin);
        writer.Write(start);
        writer.Seek(0, SeekOrigin.End);
    }

    /// <summary>A path as packs know it: single slashes, no extension.</summary>
    public static string Key(string path)
    {
        path = path.Replace('\\', '/').Trim('/');
        while (path.Contains("//")) path = path.Replace("//", "/");
        var dot = path.LastIndexOf('.');
        return dot > path.LastIndexOf('/') + 1 ? path[..dot] : path;
    }

    static Pack? ReadNames(Stream stream)
    {
        using var reader = new BinaryReader(stream);
        try
        {
            if (reader.ReadUInt32() != Mark) return null;
            var count = reader.ReadInt32();
            var start = reader.ReadInt64();
            if (count is < 0 or > MaxFiles || start < 0 || start > stream.Length) return null;

            var pack = new Pack();
            for (var i = 0; i < count; i++)
            {
                var place = new Place(reader.ReadString(), start, reader.ReadInt32());
                start += place.Length;
                if (place.Length < 0 || start > stream.Length) return null;
                pack.places[Key(place.Name)] = place;
            }
            return pack;
        }
        catch (Exception e) when (e is IOException or DecoderFallbackException or FormatException)
        {
            return null;
        }
    }

    // PERF: keys of the game's own code are tidy already, and then nothing is allocated.
    bool TryFind(string key, out Place place) => places.TryGetValue(key, out place) || places.TryGetValue(Key(key), out place);
}
