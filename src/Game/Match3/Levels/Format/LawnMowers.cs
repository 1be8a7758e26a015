/*
 * One Truck element of a level; FieldData keeps the list and leaves it out of the file when empty.
 */
using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

/// <summary>A lawnmower; its cell counts from the bottom of the board.</summary>
public sealed class LawnMowers
{
    [XmlAttribute("x"), DefaultValue(0)]
    public int x;

    [XmlAttribute("y"), DefaultValue(0)]
    public int y;

    [XmlAttribute("clr"), DefaultValue(0)]
    public int color;

    [XmlAttribute("caps"), DefaultValue(0)]
    public int activationCharge;

    /// <summary>
    /// LevelForm casts this to MoveDirection and reports a number that the enum doesn't define.
    /// </summary>
    [XmlAttribute("dir"), DefaultValue(0)]
    public int orientDegrees;

    [XmlAttribute("trkSpd"), DefaultValue(0f)]
    public float truckSpd;

    [XmlAttribute("epdRadius"), DefaultValue(0)]
    public int destroyExplosionRadius;
}
