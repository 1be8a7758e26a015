using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

public enum ChipsetVersion
{
    Default,
    DefaultUpgrade,
    CountWeight,
}

/// <summary>One level as its file describes it: the rows from the top down, the goals and what drops in.</summary>
public sealed class FieldData
{
    /// <summary>1 simple, 2 hard, 3 super.</summary>
    [XmlAttribute("Difficulty"), DefaultValue(0)]
    public int difficulty;

    public ChipsetVersion chipset;

    /// <summary>Name of the level file.</summary>
    public string? LevelId;

    /// <summary>The colours that drop; their order matters to the drop rates.</summary>
    [XmlArray("ChipSet"), XmlArrayItem("chip")]
    public List<TileRatios> tRatio = [];

    [XmlElement("CollectChip1")]
    public Goal1? goal1;

    [XmlElement("CollectChip2")]
    public Goal2? goal2;

    [XmlElement("CollectChip3")]
    public Goal3? goal3;

    [XmlArray("Treasures"), XmlArrayItem("treasure")]
    public List<HiddenFragment> hiddenFragments = [];

    [XmlElement("CarryChips")]
    public CarryChips? carryChips;

    [XmlElement("Line")]
    public List<LineData> lines = [];

    [XmlElement("TrashChips")]
    public TrashChips? trashChips;

    [XmlElement("ClimberOptions")]
    public ClimberSettings? lizardSettings;

    [XmlElement("HelpBonusChips")]
    public HelpBonusChips? helpBonusChips;

    [XmlArray("Trucks"), XmlArrayItem("Truck")]
    public List<LawnMowers> lawnMowers = [];

    [XmlElement("SlimeLikes")]
    public SlimeLikes? slimes;

    [XmlElement("CollectibleItem")]
    public List<CollectibleItem> collectibleItems = [];

    [XmlIgnore]
    public int width => lines.Count == 0 ? 0 : lines[0].Count;

    [XmlIgnore]
    public int height => lines.Count;

    /// <summary>How many colours drop.</summary>
    [XmlIgnore]
    public int chipCount => tRatio.Count;

    /// <param name="x">Column from the left.</param>
    /// <param name="row">Row from the top; the board counts from the bottom.</param>
    public CellData this[int x, int row] => lines[row][x];

    public CellData GetCell(int x, int row) => this[x, row];

    /// <summary>The colour goals that ask for something, in their order.</summary>
    public IEnumerable<IGoal> Goals()
    {
        if (goal1 is { count: > 0 }) yield return goal1;
        if (goal2 is { count: > 0 }) yield return goal2;
        if (goal3 is { count: > 0 }) yield return goal3;
    }

    // The serializer asks these: an empty list is left out of the file.
    public bool ShouldSerializetRatio() => chipCount > 0;

    public bool ShouldSerializehiddenFragments() => hiddenFragments.Count > 0;

    public bool ShouldSerializelawnMowers() => lawnMowers.Count > 0;
}

public sealed class TileRatios
{
    /// <summary>Colour, 0 to 5.</summary>
    [XmlAttribute("number")]
    public int number;

    /// <summary>Below 1 it counts as 100.</summary>
    [XmlAttribute("probability"), DefaultValue(0)]
    public int probability;
}

public interface IGoal
{
    /// <summary>A colour or another thing to collect.</summary>
    int colorId { get; }

    int count { get; }
}

public sealed class Goal1 : IGoal
{
    [XmlAttribute("CollectChipColor1"), DefaultValue(0)]
    public int colorId { get; set; }

    [XmlAttribute("CollectChipCount1"), DefaultValue(0)]
    public int count { get; set; }
}

public sealed class Goal2 : IGoal
{
    [XmlAttribute("CollectChipColor2"), DefaultValue(0)]
    public int colorId { get; set; }

    [XmlAttribute("CollectChipCount2"), DefaultValue(0)]
    public int count { get; set; }
}

public sealed class Goal3 : IGoal
{
    [XmlAttribute("CollectChipColor3"), DefaultValue(0)]
    public int colorId { get; set; }

    [XmlAttribute("CollectChipCount3"), DefaultValue(0)]
    public int count { get; set; }
}

/// <summary>A treasure under the grass; its cell is the lower left one, counted from the bottom of the board.</summary>
public sealed class HiddenFragment
{
    [XmlAttribute("x"), DefaultValue(0)]
    public int x;

    [XmlAttribute("y"), DefaultValue(0)]
    public int y;

    /// <summary>Its shape; 0 is none.</summary>
    [XmlAttribute("type"), DefaultValue(0)]
    public int type;

    [DefaultValue(0)]
    public int debrisID;
}

/// <summary>Things that drop in and have to reach a collector.</summary>
public sealed class CarryChips
{
    /// <summary>7 lamp, 50 pendant, 1003 ice mushroom.</summary>
    [XmlAttribute("dropsId"), DefaultValue(0)]
    public int dropsId;

    /// <summary>In percent.</summary>
    [XmlAttribute("chance"), DefaultValue(0)]
    public int chance;

    /// <summary>The most on the board at once.</summary>
    [XmlAttribute("max"), DefaultValue(0)]
    public int max;

    [XmlAttribute("total"), DefaultValue(0)]
    public int total;

    [XmlAttribute("type"), DefaultValue("")]
    public string? type;
}

/// <summary>Nuts that don't match and drop in between the others.</summary>
public sealed class TrashChips
{
    [XmlAttribute("ice"), DefaultValue(false)]
    public bool ice;

    [XmlAttribute("chance"), DefaultValue(0)]
    public int chance;

    [XmlAttribute("max"), DefaultValue(0)]
    public int max;

    [XmlAttribute("level"), DefaultValue(0)]
    public int level;
}

public sealed class ClimberSettings
{
    /// <summary>Above 0, the holes begin without a climber.</summary>
    [XmlAttribute("born_moves_count"), DefaultValue(0)]
    public int bornMovesCount;

    [XmlAttribute("re_born_moves_count"), DefaultValue(0)]
    public int reBornMovesCount;

    /// <summary>How many have to be caught.</summary>
    [XmlAttribute("squid_level_target"), DefaultValue(0)]
    public int climberLevelTarget;

    [XmlAttribute("max_on_field"), DefaultValue(0)]
    public int maxOnField;

    /// <summary>Stone golems in place of lizards.</summary>
    [XmlAttribute("isGolem"), DefaultValue(false)]
    public bool isGolem;
}

/// <summary>Fireworks that drop in.</summary>
public sealed class HelpBonusChips
{
    [XmlAttribute("chance"), DefaultValue(0)]
    public int chance;

    [XmlAttribute("max"), DefaultValue(0)]
    public int max;
}

/// <summary>A lawnmower; its cell counts from the bottom of the board.</summary>
public sealed class LawnMowers
{
    [XmlAttribute("x"), DefaultValue(0)]
    public int x;

    [XmlAttribute("y"), DefaultValue(0)]
    public int y;

    [XmlAttribute("clr"), DefaultValue(0)]
    public int color;

    [XmlAttribute("caps"), DefaultValue(0)]
    public int activationCharge;

    [XmlAttribute("dir"), DefaultValue(0)]
    public int orientDegrees;

    [XmlAttribute("trkSpd"), DefaultValue(0f)]
    public float truckSpd;

    [XmlAttribute("epdRadius"), DefaultValue(0)]
    public int destroyExplosionRadius;
}

/// <summary>The honey to clear.</summary>
public sealed class SlimeLikes
{
    [XmlAttribute("count"), DefaultValue(0)]
    public int count;
}

public sealed class CollectibleItem
{
    [XmlAttribute("collectible"), DefaultValue(false)]
    public bool collectible;

    [XmlAttribute("id"), DefaultValue(-1)]
    public int id = -1;

    [XmlAttribute("chance"), DefaultValue(0)]
    public int chance;

    [XmlAttribute("maxOnField"), DefaultValue(0)]
    public int maxOnField;

    [XmlAttribute("total"), DefaultValue(0)]
    public int total;
}
