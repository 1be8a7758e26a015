using System.Globalization;
using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>How one picture becomes a sprite. All lengths are pixels of the file.</summary>
sealed record PictureSettings(string Name)
{
    public string Atlas { get; init; } = "";
    public float Scale { get; init; } = 1;
    public float Unit { get; init; } = 100;
    public bool Alone { get; init; }
    /// <summary>From the upper left corner; none is the middle.</summary>
    public Vector2? Pivot { get; init; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Border { get; init; }
    public float Pad { get; init; }

    /// <summary>Reads pictures/sprites.xml and gives the settings of any picture, also of one that it doesn't list.</summary>
    public static Func<string, PictureSettings> Read(string path, ICollection<ContentError> faults)
    {
        var folders = new Dictionary<string, PictureSettings>(StringComparer.OrdinalIgnoreCase);
        var sprites = new Dictionary<string, XElement>(StringComparer.OrdinalIgnoreCase);
        if (File.Exists(path)) ReadFile(path, folders, sprites, faults);

        return name =>
        {
            string folder = name.Contains('/') ? name[..name.IndexOf('/')] : "";
            var settings = folders.GetValueOrDefault(folder) ?? new PictureSettings(folder) { Atlas = folder };
            settings = settings with { Name = name, Alone = folder == "" };
            return sprites.TryGetValue(name, out var element) ? Apply(settings, element, path, faults) : settings;
        };
    }

    static void ReadFile(string path, Dictionary<string, PictureSettings> folders, Dictionary<string, XElement> sprites, ICollection<ContentError> faults)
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
            string name = element.Attribute("name")?.Value ?? "";
            if (element.Name == "folder") folders[name] = Apply(new PictureSettings(name) { Atlas = name }, element, path, faults);
            else if (element.Name == "sprite") sprites[name] = element;
            else faults.Add(new ContentError(path, Line(element), $"unknown element \"{element.Name}\""));
        }
    }

    static PictureSettings Apply(PictureSettings settings, XElement element, string path, ICollection<ContentError> faults)
    {
        foreach (var attribute in element.Attributes())
        {
            try
            {
                settings = attribute.Name.LocalName switch
                {
                    "name" => settings,
                    "atlas" => settings with { Atlas = attribute.Value },
                    "scale" => settings with { Scale = Numbers(attribute, 1)[0] },
                    "unit" => settings with { Unit = Numbers(attribute, 1)[0] },
                    "pad" => settings with { Pad = Numbers(attribute, 1)[0] },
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

    static float[] Numbers(XAttribute attribute, int count)
    {
        float[] numbers = Array.ConvertAll(attribute.Value.Split(' '), n => float.Parse(n, CultureInfo.InvariantCulture));
        return numbers.Length == count ? numbers : throw new FormatException($"{count} numbers are needed");
    }

    static int Line(IXmlLineInfo place) => place.LineNumber;
}
