/*
 * Up to three goals of a level share one interface, while each class binds its own numbered
 * attributes. FieldData.Goals hands them on in order, and LevelLoadController.GetTasks adds up
 * those with the same id.
 */
using System.ComponentModel;
using System.Xml.Serialization;

namespace Match3Level;

public interface IGoal
{
    /// <summary>A colour or another thing to collect.</summary>
    int colorId { get; }

    /// <summary>
    /// At 0, the default, FieldData.Goals leaves the goal out.
    /// </summary>
    int count { get; }
}

public sealed class Goal1 : IGoal
{
    [XmlAttribute("CollectChipColor1"), DefaultValue(0)]
    public int colorId { get; set; }

    [XmlAttribute("CollectChipCount1"), DefaultValue(0)]
    [field: Within(1, 300)]
    public int count { get; set; }
}

public sealed class Goal2 : IGoal
{
    [XmlAttribute("CollectChipColor2"), DefaultValue(0)]
    public int colorId { get; set; }

    [XmlAttribute("CollectChipCount2"), DefaultValue(0)]
    [field: Within(1, 300)]
    public int count { get; set; }
}

public sealed class Goal3 : IGoal
{
    [XmlAttribute("CollectChipColor3"), DefaultValue(0)]
    public int colorId { get; set; }

    [XmlAttribute("CollectChipCount3"), DefaultValue(0)]
    [field: Within(1, 300)]
    public int count { get; set; }
}
