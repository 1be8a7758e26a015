using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

/// <summary>One thing that a riddle box may throw out.</summary>
public sealed class RiddleBoxItems
{
    [XmlAttribute("itemId"), DefaultValue(0)]
    public int itemId;

    [XmlAttribute("weight"), DefaultValue(0f)]
    public float weight;
}
