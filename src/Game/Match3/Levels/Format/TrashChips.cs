using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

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
