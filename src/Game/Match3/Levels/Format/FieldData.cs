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
    [XmlAttribute("Difficulty"), DefaultValue(0), Within(0, 3)]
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
