/*
 * Limits for one kind of drop, kept in a level's optional HelpBonusChips element.
 */
using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

/// <summary>Fireworks that drop in.</summary>
public sealed class HelpBonusChips
{
    [XmlAttribute("chance"), DefaultValue(0)]
    public int chance;

    [XmlAttribute("max"), DefaultValue(0)]
    public int max;
}
