/*
 * Collects, scene by scene, what quests change for good, and puts it out as one element. Note is
 * called for each scene and sorts its nodes into five collections that the instance keeps:
 * buildings by quest, and flat lists for areas, characters, friends and photos. Write joins them,
 * so it comes after the last Note. Scenes have to be noted in the order of the story, because a
 * character's leaving counts only once its coming is known.
 */
using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Notes what the compiled scenes of each quest leave in the town and the journal, for a save that lacks it.</summary>
sealed class QuestsDatabaseWriter
{
    // The list of buildings, by quest.
    readonly OrderedDictionary<string, XElement> buildings = [];
    readonly XElement areas = new("animalQuests");
    readonly XElement characters = new("characterQuests");
    readonly XElement friends = new("friendQuests");
    readonly XElement photos = new("photoQuests");

    public void Note(string questKey, XElement scene)
    {
        // A quest gets its entry even if its scenes touch no building, and a further scene of the
        // same quest adds to the list that is there.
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
                // Guests leave no trace. The height goes in the middle of the position: positionx
                // 3, positionUp 0 and positiony 5 become "3 0 5".
                case "AddCharacterNode" or "AddCharacterWithBoxNode" when Field("guest") != "true":
                    var position = $"{Field("positionx")} {Field("positionUp")} {Field("positiony")}";
                    characters.Add(Item(new { characterName = Field("characterName"), blueprintName = Field("characterBlueprintName"), position, questKey }));
                    break;
                // Only someone noted before can leave, which passes over guests. The entry has
                // neither blueprint nor position, which tells it from a coming.
                case "RemoveCharacterNode" or "GoToAndDeleteNode" when characters.Elements().Any(x => (string?)x.Attribute("characterName") == Field("characterName")):
                    characters.Add(Item(new { characterName = Field("characterName"), questKey }));
                    break;
                case "UnlockJournalFriendNode":
                    friends.Add(Item(new { page = Field("friendId"), questKey }));
                    break;
                case "UnlockStoryPhotoNode":
                    photos.Add(Item(new { page = Field("photoId"), questKey }));
                    break;
            }
        }
    }

    public XElement Write()
    {
        var quests = new XElement("quests");
        // Quests come out in the order in which they were first noted.
        foreach (var (id, list) in buildings) quests.Add(new XElement("item", new XAttribute("id", id), list));
        return new XElement("QuestsDatabase", quests, areas, characters, friends, photos);
    }

    static XElement Item(object fields) => NodeList.Element("item", fields);
}
