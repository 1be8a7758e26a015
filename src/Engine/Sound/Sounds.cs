using System.Xml;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>The sounds behind the names that the game asks for, as sounds/sounds.xml has them.</summary>
public sealed class Sounds
{
    const string File = "sounds/sounds.xml";

    readonly Dictionary<string, Sound[]> byName = new(StringComparer.OrdinalIgnoreCase);

    internal Sounds()
    {
        if (Assets.Load<TextAsset>(File) is not { } list) return;
        try
        {
            foreach (var element in XmlFile.Load(new System.IO.MemoryStream(list.Bytes)).Elements()) Add(element);
        }
        catch (XmlException e)
        {
            Log.Error($"{File}({e.LineNumber}): {e.Message}");
        }
    }

    /// <summary>One of them is to be picked; a name that leads nowhere has none.</summary>
    public static IReadOnlyList<Sound> Of(string name) => App.Current.Sounds.byName.GetValueOrDefault(name) ?? [];

    void Add(XElement element)
    {
        var sounds = new List<Sound>();
        foreach (var clip in (element.Attribute("clips")?.Value ?? "").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (Assets.Load<Sound>(clip) is { } sound) sounds.Add(sound);
            else Log.Error($"{File}({((IXmlLineInfo)element).LineNumber}): unknown sound \"{clip}\"");
        }
        byName[element.Attribute("name")?.Value ?? ""] = [.. sounds];
    }
}
