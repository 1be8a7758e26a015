using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Threading;

namespace Brisvale.Builder;

/// <summary>
/// Turns content/ into out/content/, which the game reads. Each part is made anew only when something that it is made of has
/// changed. A part appears at once as a whole, so a game that starts meanwhile finds the old one or the new one.
/// </summary>
sealed class Build(string root, string content, string output, float sharp = 1)
{
    static readonly string[] Packed = [".xml", ".txt", ".json", ".bytes"];

    /// <summary>What couldn't be read; the rest was built.</summary>
    public List<string> Faults { get; } = [];

    public void Run()
    {
        Directory.CreateDirectory(output);
        using var alone = Lock();

        Make("pictures", Files("pictures"), Sources("src/Builder/Pictures", "src/Engine/Content/SpriteIndex.cs"),
            to => PictureBuild.Run(Path.Combine(content, "pictures"), to, sharp, Faults));
        Make("fonts", Files("fonts"), Sources("src/Builder/Fonts", "src/Builder/Pictures/Skyline.cs", "src/Engine/Text/FontInfo.cs"),
            to => FontBuild.Run(Path.Combine(content, "fonts"), to, Faults));
        Make("sounds", Files("sounds").Where(f => f.EndsWith(".ogg")), [],
            to => Copy(Path.Combine(content, "sounds"), "*.ogg", to));
        Make("files", Files("").Where(f => Packed.Contains(Path.GetExtension(f))), Sources("src/Engine/Content/Pack.cs"),
            to => PackAll(Path.Combine(to, "content.pack")));

        File.WriteAllText(Path.Combine(output, "built"), "");
    }

    void Make(string part, IEnumerable<string> files, IEnumerable<string> sources, Action<string> make)
    {
        string place = Path.Combine(output, part), stamp = Path.Combine(place, "stamp"), state = State(files.Concat(sources));
        if (File.Exists(stamp) && File.ReadAllText(stamp) == state) return;

        int faults = Faults.Count;
        string fresh = place + ".new";
        if (Directory.Exists(fresh)) Directory.Delete(fresh, true);
        Directory.CreateDirectory(fresh);
        make(fresh);
        // Without a stamp it is made again next time, and its faults are named again.
        if (Faults.Count == faults) File.WriteAllText(Path.Combine(fresh, "stamp"), state);

        if (Directory.Exists(place)) Directory.Delete(place, true);
        Directory.Move(fresh, place);
    }

    IEnumerable<string> Files(string folder)
    {
        string path = Path.Combine(content, folder);
        return Directory.Exists(path) ? Directory.EnumerateFiles(path, "*", SearchOption.AllDirectories) : [];
    }

    // A part is also made of the code that makes it.
    IEnumerable<string> Sources(params string[] paths) =>
        paths.Select(p => Path.Combine(root, p)).SelectMany(p => Directory.Exists(p) ? Directory.GetFiles(p, "*.cs") : File.Exists(p) ? [p] : []);

    string State(IEnumerable<string> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(BitConverter.GetBytes(sharp));
        foreach (string file in files.Order(StringComparer.Ordinal))
        {
            hash.AppendData(System.Text.Encoding.UTF8.GetBytes(Path.GetRelativePath(root, file)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    void PackAll(string path)
    {
        var files = new SortedDictionary<string, (string Name, byte[] Data)>(StringComparer.OrdinalIgnoreCase);
        foreach (string file in Files("").Where(f => Packed.Contains(Path.GetExtension(f))).Order(StringComparer.Ordinal))
        {
            string name = Path.GetRelativePath(content, file).Replace('\\', '/');
            if (!files.TryAdd(Pack.Key(name), (name, File.ReadAllBytes(file))))
                Faults.Add($"{file}: {files[Pack.Key(name)].Name} has the same name");
        }
        Pack.Write(path, files.Values.ToList());
    }

    static void Copy(string from, string pattern, string to)
    {
        foreach (string file in Directory.GetFiles(from, pattern)) File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
    }

    // Two builds of one folder take turns.
    FileStream Lock()
    {
        for (int tries = 0; ; tries++)
        {
            try
            {
                return new FileStream(Path.Combine(output, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (tries < 600)
            {
                Thread.Sleep(100);
            }
        }
    }
}
