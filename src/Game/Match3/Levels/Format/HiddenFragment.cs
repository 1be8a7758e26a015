using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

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
