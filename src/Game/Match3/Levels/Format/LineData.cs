using System.Xml.Serialization;

namespace Match3Level;

/// <summary>One row of a level, from left to right.</summary>
public sealed class LineData
{
    [XmlElement("Cell")]
    public List<CellData> cells = [];

    [XmlIgnore]
    public int Count => cells.Count;

    public CellData this[int index]
    {
        get => cells[index];
        set => cells[index] = value;
    }
}
