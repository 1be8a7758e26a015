using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>The quests of an animal area, whose key is the id.</summary>
public sealed class AnimalAreaPack : BaseQuestPack
{
    public override void ReadXml(XElement element)
    {
        Id = element.Text("id");
        ReadQuests(element.Descendants("quests").Descendants("quest"), () => new Quest(this));
    }
}
