/*
 * Above 0, count turns the honey goal on; GetTasks takes its amount from the cells.
 */
using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

/// <summary>The honey to clear.</summary>
public sealed class SlimeLikes
{
    [XmlAttribute("count"), DefaultValue(0)]
    public int count;
}
