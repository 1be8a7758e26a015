using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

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
