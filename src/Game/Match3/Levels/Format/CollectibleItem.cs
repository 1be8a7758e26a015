/*
 * One CollectibleItem element of a level; FieldData keeps a list of them.
 */
using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

public sealed class CollectibleItem
{
    [XmlAttribute("collectible"), DefaultValue(false)]
    public bool collectible;

    /// <summary>
    /// The initial value has to repeat the declared default, because DefaultValue assigns nothing.
    /// </summary>
    [XmlAttribute("id"), DefaultValue(-1)]
    public int id = -1;

    [XmlAttribute("chance"), DefaultValue(0)]
    public int chance;

    [XmlAttribute("maxOnField"), DefaultValue(0)]
    public int maxOnField;

    [XmlAttribute("total"), DefaultValue(0)]
    public int total;
}
