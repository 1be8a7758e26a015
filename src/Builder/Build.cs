using System.IO;
using System.Linq;
using System.Security.Cryptography;
using System.Text.Json;
using System.Threading;
using System.Xml;

namespace Brisvale.Builder;

/// <summary>
/// Turns content/ into out/content/, which the game reads. Each part is made anew only when something that it is made of has
/// changed. A part appears at once as a whole, so a game that starts meanwhile finds the old one or the new one.
/// </summary>
sealed class Build(string root, string content, string output)
{
    static readonly string[] DataEndings = [".xml", ".txt", ".json", ".bytes"];

    public string Output => output;

    string Generated => Path.Combine(output, "generated");

    /// <summary>What couldn't be read, by paths below the content folder; the rest was built.</summary>
    public List<ContentError> Faults { get; } = [];

    /// <param name="sharp">Packs the pictures in double size as well, for high windows. Once made, they are kept up to date.</param>
    public void Run(bool sharp = false)
    {
        Directory.CreateDirectory(output);
        using var alone = Lock();

        Make("generated", Files("", [.. DataEndings, ".tsv", ".md", ".webp", ".png"]), GeneratorSources(),
            (_, to) => new Generation(content, to, Faults).RunAll());
        MakePictures(sharp);
        MakeFonts();
        Make("sounds", Files("sounds", ".ogg"), Sources("src/Builder/Sounds"), (files, to) => SoundBuild.Run(files, to, Faults));
        MakePacks();

        for (var i = 0; i < Faults.Count; i++) Faults[i] = Faults[i] with { File = NameOf(Faults[i].File) };
        Mark();
    }

    /// <summary>Files that are no XML or no JSON, though they are called so.</summary>
    public List<ContentError> FindUnreadable()
    {
        var found = new List<ContentError>();
        foreach (var file in Files("", ".xml", ".json"))
        {
            using var data = File.OpenRead(file);
            try
            {
                if (file.EndsWith(".xml")) XmlFile.Load(data);
                else JsonDocument.Parse(data).Dispose();
            }
            catch (XmlException e)
            {
                found.Add(new ContentError(NameOf(file), e.LineNumber, e.Message));
            }
            catch (JsonException e)
            {
                found.Add(new ContentError(NameOf(file), (int)(e.LineNumber ?? -1) + 1, e.Message));
            }
        }

        return found;
    }

    void Mark()
    {
        var mark = Path.Combine(output, ContentFiles.Mark);
        File.WriteAllText(mark + ".new", $"{(int)(DateTime.UtcNow - new DateTime(2026, 1, 1)).TotalSeconds}");
        File.Move(mark + ".new", mark, overwrite: true);
    }

    void MakePictures(bool sharp)
    {
        var to = Path.Combine(output, ContentFiles.Pictures);
        List<PictureQuality> qualities = [PictureQuality.Usual, PictureQuality.Low];
        if (sharp || File.Exists(Path.Combine(to, SpriteIndex.FileOf(PictureQuality.Sharp)))) qualities.Add(PictureQuality.Sharp);
        var code = State(Sources("src/Builder/Pictures", "src/Engine/View/Pictures/PixelFile.cs", "src/Engine/Content/SpriteIndex.cs").Order(StringComparer.Ordinal));

        // A picture that is packed in several sizes has its fault only once.
        var faults = new HashSet<ContentError>();
        new PictureBuild(Path.Combine(content, "pictures"), to, code, faults)
            .Run([.. GeneratedFiles("pictures"), .. Files("pictures", ".webp", ".png", ".svg", ".xml")], qualities);
        Faults.AddRange(faults);
    }

    void MakeFonts()
    {
        var code = Sources(
            "src/Builder/Fonts", "src/Builder/Pictures/Skyline.cs", "src/Engine/View/Pictures/PixelFile.cs", "src/Engine/Text/FontInfo.cs");
        Make("fonts", Files("fonts", ".ttf"), code, (files, to) => FontBuild.Run(files, to, Faults));
    }

    /// <summary>All data in one pack, and of that the packs which a server may replace.</summary>
    void MakePacks()
    {
        string[] data = [.. Files("", DataEndings).Where(IsForTheGame), .. Files("resources", ".png"), .. GeneratedFiles("")];
        Make("files", data, Sources("src/Engine/Content/Pack.cs"), (files, to) => PackAll(files, Path.Combine(to, "content.pack")));

        var pack = Path.Combine(output, "files", "content.pack");
        Make(Bundle.ShippedFolder, [pack], Sources("src/Builder/Packs", "src/Engine/Bundles/Bundle.cs"),
            (_, to) => PackBuild.Run(pack, Path.Combine(content, PackPlan.File), to, Faults));
    }

    void Make(string part, string[] files, IEnumerable<string> sources, Action<string[], string> make)
    {
        string place = Path.Combine(output, part), stamp = Path.Combine(place, "stamp"), state = State(files.Concat(sources));
        if (File.Exists(stamp) && File.ReadAllText(stamp) == state) return;

        var faults = Faults.Count;
        var fresh = place + ".new";
        if (Directory.Exists(fresh)) Directory.Delete(fresh, true);
        Directory.CreateDirectory(fresh);
        make(files, fresh);
        // Without a stamp it is made again next time, and its faults are named again.
        if (Faults.Count == faults) File.WriteAllText(Path.Combine(fresh, "stamp"), state);

        if (Directory.Exists(place)) Directory.Delete(place, true);
        Directory.Move(fresh, place);
    }

    // In a fixed order, so that the same content gives the same result.
    string[] Files(string folder, params string[] endings)
    {
        var path = Path.Combine(content, folder);
        if (!Directory.Exists(path)) return [];
        return Directory.GetFiles(path, "*", SearchOption.AllDirectories)
            .Where(file => endings.Contains(Path.GetExtension(file)))
            .Order(StringComparer.Ordinal)
            .ToArray();
    }

    string[] GeneratedFiles(string folder) => Files(Path.Combine(Generated, folder), DataEndings);

    /// <summary>What lies in town/ is only read by generators.</summary>
    bool IsForTheGame(string file) => !NameOf(file).StartsWith("town/") && !IsContinued(NameOf(file));

    /// <summary>A sheet to which generators have added is built of their file.</summary>
    bool IsContinued(string name) => name.StartsWith(GeneratedTexts.Folder) && File.Exists(Path.Combine(Generated, name));

    /// <summary>The path below content/, or the one that a generated file would have there.</summary>
    string NameOf(string file) => Path.GetRelativePath(file.StartsWith(Generated) ? Generated : content, file).Replace('\\', '/');

    IEnumerable<string> GeneratorSources()
    {
        var builder = Path.Combine(root, "src", "Builder");
        if (!Directory.Exists(builder)) return [];
        var features = Directory.GetDirectories(builder).Where(folder => Path.GetFileName(folder) is not ("bin" or "obj")).ToList();
        return Sources([builder, .. features, .. features.SelectMany(Directory.GetDirectories)]).Order(StringComparer.Ordinal);
    }

    // A part is also made of the code that makes it.
    IEnumerable<string> Sources(params string[] paths) =>
        paths.Select(p => Path.Combine(root, p)).SelectMany(p => Directory.Exists(p) ? Directory.GetFiles(p, "*.cs") : File.Exists(p) ? [p] : []);

    string State(IEnumerable<string> files)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var file in files)
        {
            hash.AppendData(System.Text.Encoding.UTF8.GetBytes(Path.GetRelativePath(root, file)));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(file)));
        }
        return Convert.ToHexString(hash.GetHashAndReset());
    }

    void PackAll(string[] files, string path)
    {
        var packed = new Dictionary<string, (string Name, byte[] Data)>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in files)
        {
            var name = NameOf(file);
            if (!packed.TryAdd(Pack.Key(name), (name, File.ReadAllBytes(file))))
                Faults.Add(new ContentError(file, 0, $"{packed[Pack.Key(name)].Name} has the same name"));
        }
        Pack.Write(path, packed.Values.ToList());
    }

    // Two builds of one folder take turns.
    FileStream Lock()
    {
        for (var tries = 0; ; tries++)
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
