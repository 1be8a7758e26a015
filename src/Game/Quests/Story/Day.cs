using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>The quests of the main story that the journal shows together.</summary>
public sealed class Day : BaseQuestPack
{
    /// <summary>From 1, in its chapter.</summary>
    public new int Id { get; set; }

    public Chapter ParentChapter { get; set; } = null!;

    /// <summary>The chapter ends with it.</summary>
    public bool IsLast => Id == ParentChapter.Days.Count;

    public override void ReadXml(XElement element) => ReadQuests(element.Descendants("quest"), () => new Quest(this));

    public override string GetTextId() => Id.ToString();
}
