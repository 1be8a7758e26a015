using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

public sealed class ClimberSettings
{
    /// <summary>Above 0, the holes begin without a climber.</summary>
    [XmlAttribute("born_moves_count"), DefaultValue(0)]
    public int bornMovesCount;

    [XmlAttribute("re_born_moves_count"), DefaultValue(0)]
    public int reBornMovesCount;

    /// <summary>How many have to be caught.</summary>
    [XmlAttribute("squid_level_target"), DefaultValue(0)]
    public int climberLevelTarget;

    [XmlAttribute("max_on_field"), DefaultValue(0)]
    public int maxOnField;

    /// <summary>Stone golems in place of lizards.</summary>
    [XmlAttribute("isGolem"), DefaultValue(false)]
    public bool isGolem;
}
