using System.Xml.Serialization;
using Match3Engine;

namespace Match3Level;

/// <summary>Which levels have other versions for groups of players who test them.</summary>
[XmlRoot("root")]
public sealed class LevelsScheme
{
    [XmlArray("LevelGroups"), XmlArrayItem("LevelGroup")]
    public List<LevelSchemeGroup> groups = [];
}

/// <summary>One series of levels.</summary>
public sealed class LevelSchemeGroup
{
    [XmlAttribute("type")]
    public Match3Type type;

    [XmlAttribute("key")]
    public string? key;

    [XmlArray("ABGroups"), XmlArrayItem("ABGroup")]
    public List<ABGroup> abGroups = [];
}

public sealed class ABGroup
{
    [XmlAttribute("name")]
    public string? groupId;

    [XmlArray("Levels"), XmlArrayItem("Level")]
    public List<ABLevel> levels = [];
}

public sealed class ABLevel
{
    /// <summary>Name of the file that all others play.</summary>
    [XmlAttribute("key")]
    public string? key;

    [XmlArray("Variants"), XmlArrayItem("Variant")]
    public List<ABLevelVariant> variants = [];
}

public sealed class ABLevelVariant
{
    [XmlAttribute("filename")]
    public string? filename;
}
