using System.ComponentModel;
using System.Xml.Serialization;
using Brisvale.Game;
using Match3Engine;

namespace Match3Level;

/// <summary>The numbers that tune levels without touching their boards.</summary>
[XmlRoot("root")]
public sealed class LevelsBalance
{
    [XmlArray("LevelGroupData"), XmlArrayItem("LevelGroup")]
    public List<LevelBalanceGroup>? groups;
}

/// <summary>The levels of one series; the main one has the key "".</summary>
public sealed class LevelBalanceGroup
{
    [XmlAttribute("type")]
    public Match3Type type;

    [XmlAttribute("key")]
    public string? key;

    [XmlArray("LevelData"), XmlArrayItem("level")]
    public List<LevelBalance>? levels;
}

public sealed class LevelBalance
{
    [XmlAttribute("file")]
    public string? levelId;

    /// <summary>Moves; below 1 there is no such limit.</summary>
    [XmlAttribute("steps"), Within(0, 99)]
    public int steps;

    /// <summary>Seconds, for a level without a limit of moves.</summary>
    [XmlAttribute("time"), Within(0, 600)]
    public int time;

    /// <summary>Of the energy bottle; below 1 it is 20.</summary>
    [XmlAttribute("capacity"), Within(0, 99)]
    public int capacity;

    [XmlAttribute("coins"), Within(0, 199)]
    public int coins;

    [XmlAttribute("share"), DefaultValue(false)]
    public bool share;

    [XmlAttribute("levels_version"), DefaultValue(0)]
    public int levelVersion;

    [XmlAttribute("withoutReward"), DefaultValue(false)]
    public bool withoutReward;

    [XmlArray("levelRewards"), XmlArrayItem("reward")]
    public List<LevelReward>? levelRewards;

    /// <summary>Moves before the boosters chosen outside come in; 0 is at once.</summary>
    [XmlAttribute("boosterStep"), Within(0, 99)]
    public int boosterStep;

    /// <summary>The serializer asks: an empty list is left out of the file.</summary>
    public bool ShouldSerializelevelRewards() => levelRewards is { Count: > 0 };
}

public sealed class LevelReward
{
    [XmlAttribute("type")]
    public SoftCurrencyType type;

    [XmlAttribute("value")]
    public int count;
}
