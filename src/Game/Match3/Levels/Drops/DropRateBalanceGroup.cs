using System.Xml.Serialization;

namespace Match3Level;

/// <summary>Drop rates written by hand: the weights of the colours for each round of moves.</summary>
[XmlRoot("root")]
public sealed class DropRateBalanceGroup
{
    [XmlArray("rndGroupsData"), XmlArrayItem("rndGroups")]
    public List<RndBalance> groups = [];
}

public sealed class RndBalance
{
    [XmlAttribute("round")]
    public int round;

    [XmlArray("drops"), XmlArrayItem("dr")]
    public List<RateOfChipsetItem> drops = [];
}

public sealed class RateOfChipsetItem
{
    /// <summary>A colour, 0 to 5.</summary>
    [XmlAttribute("clr")]
    public int num;

    [XmlAttribute("rt")]
    public int weight;
}
