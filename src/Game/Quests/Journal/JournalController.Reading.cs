/*
 * Fills the journal's four tables from XML. ReadXml walks the elements, ReadSection picks the
 * table by the element's name, and Fill empties that table and adds an entry for each matching
 * element inside the section. The entries are new objects with the unlocked flags of the file, so
 * saved progress has to be applied after the reading, not before.
 */
using System.Xml;

namespace Brisvale.Game;

/// <summary>The file "journal". Of two entries with one id the first counts, of two sections of one kind the last.</summary>
public sealed partial class JournalController
{
    public bool ReadXml()
    {
        // Without the asset the tables keep what they held, since only Fill clears them.
        if (AssetBundlesLoader.GetSettingsXMLAsset(null, XML_NAME) is { } asset) return ReadXml(asset.Text);
        Log.Error("Problem loading journal XML");
        return false;
    }

    /// <summary>A fault is logged and ends the reading; what stands before it stays.</summary>
    public bool ReadXml(string text)
    {
        using var reader = XmlFile.Open(text);
        try
        {
            while (reader.Read())
                if (reader.NodeType == XmlNodeType.Element)
                    ReadSection(reader);
            return true;
        }
        catch (Exception e) when (e is XmlException or FormatException or OverflowException)
        {
            // Flag and Number throw FormatException on a malformed value, and Number throws
            // OverflowException on one beyond int. The section being read then stays partly
            // filled.
            Log.Error($"{XML_NAME}: {e.Message}");
            return false;
        }
    }

    void ReadSection(XmlReader reader)
    {
        // The root and unknown elements match no case; the caller's loop simply goes on into their
        // children.
        switch (reader.Name)
        {
            case "story":
                Fill(_storyPhotos, reader, "photo", (id, x) => new() { Id = id, Unlocked = Flag(x, "unlocked"), TextKey = Text(x, "textkey") });
                break;
            case "friends":
                Fill(_friends, reader, "photo", ReadFriend);
                break;
            case "animalareas":
                Fill(_animalAreas, reader, "area", (id, x) => new() { Id = id, Unlocked = Flag(x, "unlocked") });
                break;
            case "historicalphotos":
                Fill(_historicalPhotos, reader, "photo", ReadHistoricalPhoto);
                break;
        }
    }

    static JournalFriend ReadFriend(string id, XmlReader entry) => new()
    {
        Id = id,
        Unlocked = Flag(entry, "unlocked"),
        LockedSprite = Text(entry, "lockedsprite"),
        UnlockedSprite = Text(entry, "unlockedsprite"),
    };

    static HistoricalPhoto ReadHistoricalPhoto(string id, XmlReader entry)
    {
        var photo = new HistoricalPhoto { Id = id };
        // The subtree keeps the search from running into the next photo's fragments. Closing it
        // leaves the outer reader at the end of this photo, where Fill can go on.
        using var inside = entry.ReadSubtree();
        while (inside.ReadToFollowing("fragment"))
        {
            photo.fragments.Add(new PhotoFragment
            {
                Id = Text(inside, "id"),
                SpriteName = Text(inside, "spritename"),
                Size = new FragmentSize(Number(inside, "width"), Number(inside, "height")),
                PointX = Number(inside, "pointx"),
                PointY = Number(inside, "pointy"),
                Rotated = Flag(inside, "rotated"),
                Unlocked = Flag(inside, "unlocked"),
                HistoricalPhotoId = id,
            });
        }

        return photo;
    }

    static void Fill<T>(OrderedDictionary<string, T> table, XmlReader section, string element, Func<string, XmlReader, T> read)
    {
        // Clearing here is what lets a later section of the same kind replace an earlier one
        // instead of adding to it.
        table.Clear();
        using var inside = section.ReadSubtree();
        while (inside.ReadToFollowing(element))
        {
            // A missing id reads as "", so a second entry without one counts as a duplicate.
            var id = Text(inside, "id");
            // Taken before read runs, because reading a photo's fragments moves the reader on.
            var line = (inside as IXmlLineInfo)?.LineNumber;
            // The entry is read before TryAdd can refuse it, so a malformed value in a duplicate
            // also ends the reading.
            if (!table.TryAdd(id, read(id, inside))) Log.Error($"resources/SettingsBundles/{XML_NAME}.xml({line}): there is a {element} \"{id}\" already");
        }
    }

    static string Text(XmlReader entry, string name) => entry.GetAttribute(name) ?? "";

    /// <summary>
    /// A missing attribute is false. "True" and "false" parse in any case, but "1" or "" throws.
    /// </summary>
    static bool Flag(XmlReader entry, string name) => entry.GetAttribute(name) is { } text && bool.Parse(text);

    /// <summary>
    /// A missing attribute is 0, while "" or "1.5" throws.
    /// </summary>
    static int Number(XmlReader entry, string name) => entry.GetAttribute(name) is { } text ? int.Parse(text) : 0;
}
