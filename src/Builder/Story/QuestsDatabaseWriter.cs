using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Notes what the compiled scenes of each quest leave in the town, for the repair of a save.</summary>
sealed class QuestsDatabaseWriter
{
    // The list of buildings, by quest.
    readonly OrderedDictionary<string, XElement> buildings = [];
    readonly XElement areas = new("animalQuests");
    readonly XElement characters = new("characterQuests");

    public void Note(string questKey, XElement scene)
    {
        buildings.TryAdd(questKey, new XElement("buildings"));
        foreach (var node in scene.Descendants())
        {
            string Field(string name) => (string?)node.Attribute(name) ?? "";
            switch (node.Name.LocalName)
            {
                case "BuildingProgressNode" or "BuildingFinishNode" or "BuildingCustomizeNode":
                    buildings[questKey].Add(Item(new { name = Field("buildingName"), progressSkin = Field("progressSkin") }));
                    break;
                case "UnlockAnimalAreaJournalNode":
                    areas.Add(Item(new { areaKey = Field("areaId"), questKey }));
                    break;
                case "AddCharacterNode" when Field("guest") != "true":
                    var position = $"{Field("positionx")} {Field("positionUp")} {Field("positiony")}";
                    characters.Add(Item(new { characterName = Field("characterName"), blueprintName = Field("characterBlueprintName"), position, questKey }));
                    break;
            }
        }
    }

    public XElement Write()
    {
        var quests = new XElement("quests");
        foreach (var (id, list) in buildings) quests.Add(new XElement("item", new XAttribute("id", id), list));
        return new XElement("QuestsDatabase", quests, areas, characters);
    }

    static XElement Item(object fields) => NodeList.Element("item", fields);
}
