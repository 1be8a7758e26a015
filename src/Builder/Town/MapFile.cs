/*
 * Turns the valley's XML into a TownMap: the head first, then areas, buildings, zones and points,
 * each list by way of Items. The small readers of attributes throw a FormatException for what they
 * can't use, and Try, which wraps each element, turns it into a fault at that element. So a bad
 * item costs only itself, but a bad head costs the whole map.
 */
using System.Linq;
using System.Xml.Linq;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Reads the map of the valley for those who make content of it.</summary>
static class MapFile
{
    public const string Name = "town/map.xml";

    /// <summary>The game reads it there.</summary>
    public const string Copy = "resources/Town/map.xml";

    /// <summary>None without the file. An item that can't be read is a fault and is left out.</summary>
    public static TownMap? Read(Generation work)
    {
        if (work.ReadXml(Name) is not { } xml) return null;
        if (Try(work, xml, ReadHead) is not { } map) return null;
        map.areas = Items(work, xml, "areas", ReadArea);
        var plots = new List<TownMap.Plot>();
        // ReadPlot adds to this list as it goes, so a plot is compared with those before it in the
        // file, and each overlapping pair is met once.
        map.buildings = Items(work, xml, "buildings", x => ReadPlot(work, x, plots));
        map.zones = Items(work, xml, "zones", x => new TownMap.Zone { name = Text(x, "name"), nets = Words(x, "nets") });
        map.points = Items(work, xml, "points", ReadPoint);
        return map;
    }

    static TownMap ReadHead(XElement x)
    {
        // A corner, then width and height.
        var view = Numbers(x, "view", 4);
        return new TownMap { view = new Rect(view[0], view[1], view[2], view[3]), leastZoom = Number(x, "leastZoom"), mostZoom = Number(x, "mostZoom") };
    }

    static TownMap.Area ReadArea(XElement x) => new()
    {
        name = Choice<AreaType>(x, "name"),
        title = Text(x, "title"),
        camera = Pair(x, "camera"),
        entries = Words(x, "entries"),
        stops = Words(x, "stops"),
        birds = Words(x, "birds"),
    };

    static TownMap.Plot ReadPlot(Generation work, XElement x, List<TownMap.Plot> earlier)
    {
        var plot = new TownMap.Plot
        {
            id = Text(x, "id"),
            picture = Text(x, "picture"),
            kind = Choice<TownMap.PlotKind>(x, "kind"),
            tap = x.Attribute("tap") is null ? default : Choice<TownMap.TapKind>(x, "tap"),
            area = Choice<AreaType>(x, "area"),
            at = Pair(x, "at"),
            size = Pair(x, "size"),
        };
        // Standing on another plot is reported, but the plot stays in the map. Only the first one
        // it meets is named.
        if (earlier.Find(other => Footprint(other).Meets(Footprint(plot))) is { } below) work.Fault(Name, x, $"\"{plot.id}\" stands on \"{below.id}\"");
        earlier.Add(plot);
        return plot;
    }

    /// <summary>
    /// A plot at "10 4" with the size "3 2" covers 10 to 13 across and 4 to 6 along.
    /// </summary>
    static Rect Footprint(TownMap.Plot plot) => Rect.Between(plot.at, plot.at + plot.size);

    static TownMap.Point ReadPoint(XElement x) => new()
    {
        id = (int)Number(x, "id"),
        name = Text(x, "name"),
        net = Text(x, "net"),
        at = Pair(x, "at"),
        height = x.Attribute("height") is null ? 0 : Number(x, "height"),
        area = Choice<AreaType>(x, "area"),
        to = Words(x, "to").ConvertAll(int.Parse),
    };

    static List<T> Items<T>(Generation work, XElement xml, string list, Func<XElement, T> read) where T : class
    {
        // Holds the attribute's whole text, such as id="7", so an id and a name of the same value
        // don't clash. It is filled before the item is read: one that then fails still keeps its
        // id, and a later item with that id is refused too.
        var known = new HashSet<string>();
        return [.. xml.Elements(list).Elements().Select(x => Try(work, x, ReadNew)).OfType<T>()];

        // Whoever asks for an id or a name gets the first one.
        T ReadNew(XElement x) => x.Attributes().FirstOrDefault(own => own.Name.LocalName is "id" or "name" && !known.Add($"{own}")) is { } twin
            ? throw new FormatException($"{twin} is there already") : read(x);
    }

    static T? Try<T>(Generation work, XElement x, Func<XElement, T> read) where T : class
    {
        try
        {
            return read(x);
        }
        catch (FormatException e)
        {
            work.Fault(Name, x, e.Message);
            return null;
        }
    }

    static string Text(XElement x, string name) => (string?)x.Attribute(name) ?? "";

    static List<string> Words(XElement x, string name) => [.. Text(x, name).Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)];

    /// <summary>
    /// A missing attribute reads as "" and throws as an unknown word does, so an optional one has
    /// to be looked for before the call, as ReadPlot does with "tap".
    /// </summary>
    static T Choice<T>(XElement x, string name) where T : struct =>
        Enum.TryParse(Text(x, name), ignoreCase: true, out T value) ? value : throw new FormatException($"unknown {name} \"{Text(x, name)}\"");

    static float Number(XElement x, string name) => Numbers(x, name, 1)[0];

    /// <summary>Cells; the valley has none beyond.</summary>
    static Vector2 Pair(XElement x, string name) => new(Array.ConvertAll(Numbers(x, name, 2), cells =>
        Math.Abs(cells) <= 100 ? cells : throw new FormatException($"\"{name}\": {cells} isn't from -100 to 100")));

    static float[] Numbers(XElement x, string name, int count)
    {
        // Exactly one space may stand between numbers: "3  4" gives three words and is refused. A
        // missing attribute gives one empty word, which is no number.
        var words = Text(x, name).Split(' ');
        if (words.Length != count || !words.All(word => float.TryParse(word, out _))) throw new FormatException($"\"{name}\" needs {count} numbers");
        return Array.ConvertAll(words, float.Parse);
    }
}
