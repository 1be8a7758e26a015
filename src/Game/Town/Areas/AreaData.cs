/*
 * Carries the journal's unlocked pages and the animal areas' progress between the running game and
 * the save. Update rebuilds the lists from the journal and the area controller, and Apply writes
 * them back. Without a GameController both do nothing, and the lists stay as they were.
 */
using System.Linq;

namespace Brisvale.Game;

/// <summary>What the save keeps of the animals' areas and the journal's pages. The save doesn't update it: whoever changes them does.</summary>
public sealed class AreaData : BaseData
{
    public List<SAreaData> areas = [];

    /// <summary>Ids of the journal's unlocked pages.</summary>
    public List<string> photos = [];

    public List<string> friends = [];

    public override void Update()
    {
        if (GameController.Instance is not { } game) return;
        photos = [.. game.Journal.GetUnlockedStoryPhotos().Select(x => x.Id)];
        friends = [.. game.Journal.GetAllJournalFriends().Where(x => x.Unlocked).Select(x => x.Id)];
        areas.Clear();
        // Each area's state is split: the journal's page knows whether it is unlocked, the
        // controller its level and coins. An area without a page isn't saved.
        foreach (var (key, state) in game.AnimalAreaController.animalAreas)
            if (game.Journal.GetAnimalArea(key) is { } page)
                areas.Add(new SAreaData { unlocked = page.Unlocked, key = key, currentLevel = state.currentLevel, currentCoins = state.currentCoins });
    }

    public override void Apply()
    {
        if (GameController.Instance is not { } game) return;
        game.Journal.ApplyProgress(photos, friends);
        foreach (var saved in areas)
        {
            // Needs both halves; an entry skipped here is gone after the next Update, which starts
            // from an empty list.
            if (game.Journal.GetAnimalArea(saved.key) is { } page && game.AnimalAreaController.TryGetData(saved.key, out var state))
                (page.Unlocked, state.currentLevel, state.currentCoins) = (saved.unlocked, saved.currentLevel, saved.currentCoins);
            else
                Log.Warning($"saved animal area \"{saved.key}\" is unknown, skipped");
        }
    }

    public sealed class SAreaData
    {
        public bool unlocked;
        public string key = "";
        public int currentLevel;
        public int currentCoins;
    }
}
