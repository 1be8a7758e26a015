/*
 * Compares the areas in which a scene plays with the levels at which they open. CheckStory first
 * fills starsBefore, from the quests and then from shop and training through NoteSideScenes, and
 * only afterwards looks scenes up in it. Areas, Named and At turn a node into areas and read map,
 * which is set before. Without a town map or unlock settings nothing is checked.
 */
using System.Linq;
using Brisvale.Game;
using Shop;

namespace Brisvale.Builder;

/// <summary>
/// No scene plays under the clouds. Each star is a main level won, so what a quest and those before it cost tells how far the
/// player has come at least.
/// </summary>
sealed class OpenPlacesRule : StoryRule
{
    /// <summary>
    /// The key is the object that Scene returns, so the lookup needs to get an equal one when
    /// AllScenes loads the same scene again.
    /// </summary>
    readonly Dictionary<QuestObject, int> starsBefore = [];
    TownMap map = null!;

    protected override void CheckStory()
    {
        if (Assets.Load<TownMap>("Town/map") is not { } valley || ResourceManager.GetAreaUnlockSettings() is not { } unlocks) return;
        map = valley;
        foreach (var quest in Story.AllQuests.Values)
            foreach (var scene in Scenes(quest))
                starsBefore[scene] = StarsUpTo(quest);
        NoteSideScenes();

        foreach (var (at, scene) in AllScenes())
        {
            // A scene that no quest, shop item or training was noted for has no known level and is
            // passed over.
            if (!starsBefore.TryGetValue(scene, out var stars)) continue;
            // With 12 stars spent the player is at level 13 at least: a gate at 13 passes, one at
            // 14 is reported.
            var level = 1 + stars;
            foreach (var area in Nodes(scene).SelectMany(Areas).Distinct())
                if (unlocks.AreaUnlockPoints.Find(x => x.areaType == area && x.match3Type == Match3Engine.Match3Type.Default) is { } gate
                    && gate.Level > level)
                    Fault(at, $"it plays in {area}, which opens at level {gate.Level}, but a player can see it at level {level}");
        }
    }

    void NoteSideScenes()
    {
        if (AssetBundlesLoader.GetShopSettings(null, "ShopSettings") is { } shop)
            foreach (var item in shop.packs.SelectMany(x => x.shopItems))
                Note(item.cutsceneObjectName, item is BuildingShopItem ? Constants.PATH_TO_SHOP_CUTSCENE_ACTIONS : ActionManager.QuestFolder,
                    shop.questIDToUnlockShop, item.conditions);
        if (AssetBundlesLoader.GetTrainingSettings(null, "TrainingSettings") is { } training)
            foreach (var item in training.trainings)
                Note(item.cutsceneName, Constants.PATH_TO_TRAINING_CUTSCENE_ACTIONS, training.questIDToUnlockTraining, item.conditions);

        void Note(string name, string folder, string opener, List<ConditionNode> conditions)
        {
            // Opener and conditions must both be met, so the later one counts. Both figures run
            // from the start of the story: 10 and 25 make 25, not 35.
            if (Scene(name, folder) is { } scene) starsBefore[scene] = Math.Max(StarsUpTo(opener), StarsUpTo(conditions));
        }
    }

    /// <summary>
    /// An unknown id or a quest outside a day gives 0, so it raises no level.
    /// </summary>
    int StarsUpTo(string questId) => Story.AllQuests.TryGetValue(questId, out var quest) && quest.ParentDay != null ? StarsUpTo(quest) : 0;

    /// <summary>
    /// DefaultIfEmpty supplies the 0 for no conditions, where Max alone would throw.
    /// </summary>
    int StarsUpTo(IEnumerable<ConditionNode> conditions) =>
        conditions.OfType<CompleteQuestConditionNode>().Where(x => x.isComplete).Select(x => StarsUpTo(x.QuestName)).DefaultIfEmpty().Max();

    int StarsUpTo(Quest quest)
    {
        // A season counts from the condition of its stage; what its own quests cost isn't added.
        if (quest.ParentEventPack is { } season)
            return StarsUpTo(AssetBundlesLoader.GetEventPackSettingsAsset(null, "EventPackSettings")
                ?.stage.Find(x => x.stageName == season.Id)?.condition ?? []);
        // An animal area counts from the first quest with a scene that unlocks its journal page.
        if (quest.AnimalAreaPack is { } area)
            return StarsUpTo(Story.AllQuests.Values.FirstOrDefault(x => Scenes(x).SelectMany(Nodes).OfType<UnlockAnimalAreaJournalNode>()
                .Any(n => n.areaId == area.Id))?.Id ?? "");
        // Adds up all quests before this day, and within the day only those on the way here. If
        // earlier days cost 8 and A (1) opens B (2) beside an independent C (3), B gets 11. Union
        // counts a quest found on both sides once.
        return Story.AllQuests.Values.TakeWhile(x => x.ParentDay != quest.ParentDay).Union(WayTo(quest))
            .Sum(x => x.PriceCurrency.GetValueOrDefault((int)SoftCurrencyType.Stars));
    }

    /// <summary>
    /// A character added at a named place is matched before the arm that reads its position. A
    /// camera that follows something gives no area.
    /// </summary>
    IEnumerable<AreaType> Areas(ActionNode node) => node switch
    {
        BuildingBaseNode x => map.buildings.Where(plot => plot.id == x.BuildingName).Select(plot => plot.area),
        AddCharacterNode { place.Length: > 0 } x => Named(x.place),
        GoToNamedPointNode x => Named(x.pointName),
        AddCharacterNode x => [At(x.positionx, x.positiony)],
        GoToNode x => [At(x.x, x.y)],
        GoToCharactersNode x => x.characterDatas.Select(walk => At(walk.x, walk.y)),
        CameraNode { CharacterToFollow: "", ObjectToFollow: "" } x => [At(x.x, x.y)],
        _ => [],
    };

    IEnumerable<AreaType> Named(string name) => map.points.Where(x => x.name == name).Select(x => x.area);

    /// <summary>Areas have no borders: a place belongs to the first one that has a way near it.</summary>
    AreaType At(float x, float z)
    {
        const float Near = 2.5f;
        var byDistance = map.points.Where(point => point.net != "sky")
            .Select(point => (point.area, Distance: Vector3.Distance(Floor.World(point), new(x, 0, z)))).ToList();
        // If the nearest point is 4 away, points closer than 6.5 take part, and the lowest area
        // among them wins even when another is nearer.
        var reach = byDistance.Min(point => point.Distance) + Near;
        return byDistance.Where(point => point.Distance < reach).Min(point => point.area);
    }
}
