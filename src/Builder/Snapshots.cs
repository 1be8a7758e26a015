using System.IO;
using System.Linq;
using System.Text.Json;
using System.Text.Json.Nodes;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>Makes the saves that testers can load, by playing the story without a window.</summary>
static class Snapshots
{
    const int MidGameLevel = 55;
    const int Stars = 3;
    const int Coins = 5000;

    static readonly JsonSerializerOptions Readable = new() { WriteIndented = true, IndentSize = 1 };

    public static void Write(string folder)
    {
        Directory.CreateDirectory(folder);
        using var player = new StoryPlayer();
        Put("fresh", new SaveUserData(init: true));
        player.SitThrough(skip: true);
        Put("mid-game", PlayUpTo(player, MidGameLevel));
        Put("all-areas-open", PlayUpTo(player, ResourceManager.GetGeneralSettings().MaxLevelLimit));
        if (player.Game.Errors is [var first, ..]) throw new InvalidOperationException(first);

        void Put(string name, SaveUserData record)
        {
            ForgetWhereAndWhen(record);
            File.WriteAllText(Path.Combine(folder, name + ".json"), JsonNode.Parse(record.ToString())!.ToJsonString(Readable) + "\n");
            Console.WriteLine($"{name}: level {record.progressData.Match3Level}");
        }
    }

    /// <summary>Does every quest of the story whose area is open at that level.</summary>
    static SaveUserData PlayUpTo(StoryPlayer player, int level)
    {
        var game = player.Game;
        player.Reach(level);
        game.Progress.EverShowInputDialog = game.Progress.EverShowFirstOpenDebris = true;
        while (QuestSystem.Instance!.AllQuests.Values.FirstOrDefault(IsNext) is { } quest) player.Do(quest, skip: true);
        game.Game.SetCurrency(Stars, SoftCurrencyType.Stars);
        game.Game.SetCurrency(Coins, SoftCurrencyType.Coins);

        // A new start announces all that has opened meanwhile, so that the tester needn't hear it.
        game.EnterTown();
        player.SitThrough(skip: true);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        return GlobalStorageController.Instance.LocalStorage.GetSavedCopy();
    }

    static bool IsNext(Quest quest) =>
        quest is { Status: Quest.State.Available, ActionsOnFinish: not "", ParentDay.ParentChapter: { } chapter } &&
        AreaController.Instance!.IsOpen((AreaType)(chapter.LocationIndex - 1));

    /// <summary>A snapshot belongs to no machine, and whoever loads it hasn't been away.</summary>
    static void ForgetWhereAndWhen(SaveUserData record)
    {
        (record.progressData.did, record.progressData.SaveTime) = (null, 0);
        record.userData = new UserData { cameraPosition = record.userData.cameraPosition };
    }
}
