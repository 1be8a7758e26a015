using System.Diagnostics.CodeAnalysis;

namespace Brisvale.Game;

/// <summary>The animal areas, each with quests and levels of its own.</summary>
public sealed class AnimalAreaController
{
    /// <summary>The one whose level is chosen or played.</summary>
    public AnimalAreaData? activeData;

    public readonly OrderedDictionary<string, AnimalAreaData> animalAreas = [];

    public void LoadFromQuestSystem(QuestSystem system)
    {
        foreach (var (key, pack) in system.AnimalAreaPacks) animalAreas[key] = new AnimalAreaData { key = key, questPack = pack };
    }

    public bool TryGetData(string key, [NotNullWhen(true)] out AnimalAreaData? data) => animalAreas.TryGetValue(key, out data);

    public AnimalAreaData? GetData(string key) => animalAreas.GetValueOrDefault(key);
}
