using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

public sealed class TileRatios
{
    /// <summary>Colour, 0 to 5.</summary>
    [XmlAttribute("number")]
    public int number;

    /// <summary>Below 1 it counts as 100.</summary>
    [XmlAttribute("probability"), DefaultValue(0), Within(0, 1000)]
    public int probability;
}
