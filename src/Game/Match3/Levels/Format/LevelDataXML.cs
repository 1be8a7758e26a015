using System.Xml.Serialization;

namespace Match3Level;

/// <summary>A level file: its one element holds the level.</summary>
[XmlRoot("root")]
public sealed class LevelDataXML
{
    [XmlElement("Level")]
    public FieldData? level;
}
