/*
 * Works out the settings of a picture from its path and from XML lists. Read gathers the folder
 * and sprite entries of the lists and returns a function; when asked for a name, it goes from the
 * root down through the folders, each starting with what its parent has, and applies the sprite's
 * own entry last. Wrong attributes go to the faults and leave the inherited value. In then turns
 * the result into that of one quality.
 */
using System.Globalization;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>How one picture becomes a sprite. All lengths are pixels of the file.</summary>
sealed record PictureSettings(string Name)
{
    readonly record struct Entry(XElement Element, string Path);

    /// <summary>
    /// Pictures with the same name here are packed together, unless they are alone.
    /// </summary>
    public string Atlas { get; init; } = "";
    /// <summary>Of a folder: each folder right below it has an atlas of its own.</summary>
    public bool Split { get; init; }
    /// <summary>
    /// Times the file's size. The sharp quality doubles it, but not beyond the file's own: 0.4
    /// becomes 0.8, 0.7 becomes 1, and 2 stays 2.
    /// </summary>
    public float Scale { get; init; } = 1;
    /// <summary>The size of its low-resolution twin, as a share of the usual one; with 1 it has none.</summary>
    public float Low { get; init; } = 1;
    public float Unit { get; init; } = 100;
    public bool Alone { get; init; }
    /// <summary>From the upper left corner; none is the middle.</summary>
    public Vector2? Pivot { get; init; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Border { get; init; }
    /// <summary>
    /// Comes off each side of the sprite's size: a file 100 wide with a pad of 10 gives a sprite 80
    /// wide.
    /// </summary>
    public float Pad { get; init; }

    /// <summary>With the size that it is packed in for this quality.</summary>
    public PictureSettings In(PictureQuality quality) => quality switch
    {
        PictureQuality.Low => this with { Scale = Scale * Low },
        // More than the file holds can't be had.
        PictureQuality.Sharp => this with { Scale = Math.Min(Scale * 2, Math.Max(Scale, 1)) },
        _ => this,
    };

    /// <summary>Reads the lists of settings and gives those of any picture, also of one that they don't name.</summary>
    public static Func<string, PictureSettings> Read(IEnumerable<string> paths, ICollection<ContentError> faults)
    {
        var folders = new Dictionary<string, Entry>(StringComparer.OrdinalIgnoreCase);
        var sprites = new Dictionary<string, Entry>(StringComparer.OrdinalIgnoreCase);
        // A later entry for the same name replaces the earlier one as a whole.
        foreach (var path in paths) ReadFile(path, folders, sprites, faults);
        // The root splits, so each top folder begins with an atlas of its own. This is filled as
        // names are asked for, without a lock: call the function from one thread at a time.
        var known = new Dictionary<string, PictureSettings> { [""] = new("") { Split = true } };

        PictureSettings OfFolder(string folder)
        {
            if (known.TryGetValue(folder, out var settings)) return settings;
            settings = OfFolder(Parent(folder));
            // Split is used up here: with split on "town", "town/houses" gets its own atlas, and
            // "town/houses/old" shares that one.
            if (settings.Split) settings = settings with { Atlas = folder, Split = false };
            return known[folder] = folders.TryGetValue(folder, out var entry) ? Apply(settings, entry.Element, entry.Path, faults) : settings;
        }

        return name =>
        {
            var settings = OfFolder(Parent(name)) with { Name = name };
            // A picture right below the root has no folder to name its atlas.
            if (!name.Contains('/')) settings = settings with { Alone = true };
            return sprites.TryGetValue(name, out var entry) ? Apply(settings, entry.Element, entry.Path, faults) : settings;
        };
    }

    static string Parent(string name) => name[..Math.Max(name.LastIndexOf('/'), 0)];

    static void ReadFile(string path, Dictionary<string, Entry> folders, Dictionary<string, Entry> sprites, ICollection<ContentError> faults)
    {
        XDocument document;
        try
        {
            document = XDocument.Load(path, LoadOptions.SetLineInfo);
        }
        catch (XmlException e)
        {
            faults.Add(new ContentError(path, e.LineNumber, e.Message));
            return;
        }

        foreach (var element in document.Root!.Elements())
        {
            var name = element.Attribute("name")?.Value ?? "";
            if (element.Name == "folder") folders[name] = new Entry(element, path);
            else if (element.Name == "sprite") sprites[name] = new Entry(element, path);
            else faults.Add(new ContentError(path, Line(element), $"unknown element \"{element.Name}\""));
        }
    }

    static PictureSettings Apply(PictureSettings settings, XElement element, string path, ICollection<ContentError> faults)
    {
        foreach (var attribute in element.Attributes())
        {
            // Each attribute is tried by itself, so a wrong one doesn't cost the others.
            try
            {
                settings = attribute.Name.LocalName switch
                {
                    "name" => settings,
                    "atlas" => settings with { Atlas = attribute.Value },
                    "scale" => settings with { Scale = Number(attribute, 0.05f, 4) },
                    "low" => settings with { Low = Number(attribute, 0.1f, 1) },
                    "split" => settings with { Split = bool.Parse(attribute.Value) },
                    "unit" => settings with { Unit = Number(attribute, 1, 2000) },
                    "pad" => settings with { Pad = Number(attribute, 0, 500) },
                    "alone" => settings with { Alone = bool.Parse(attribute.Value) },
                    "pivot" => settings with { Pivot = new Vector2(Numbers(attribute, 2)) },
                    "border" => settings with { Border = new Vector4(Numbers(attribute, 4)) },
                    _ => throw new FormatException("unknown attribute"),
                };
            }
            catch (FormatException e)
            {
                lock (faults) faults.Add(new ContentError(path, Line(attribute), $"{attribute}: {e.Message}"));
            }
        }
        return settings;
    }

    /// <summary>
    /// Plain Numbers would mean the method below.
    /// </summary>
    static float Number(XAttribute attribute, float least, float most) => Builder.Numbers.Read(attribute.Value, attribute.Name.LocalName, least, most);

    static float[] Numbers(XAttribute attribute, int count)
    {
        // Split keeps empty items, so two blanks in a row are a fault.
        var numbers = Array.ConvertAll(attribute.Value.Split(' '), n => float.Parse(n, CultureInfo.InvariantCulture));
        return numbers.Length == count ? numbers : throw new FormatException($"{count} numbers are needed");
    }

    static int Line(IXmlLineInfo place) => place.LineNumber;
}
