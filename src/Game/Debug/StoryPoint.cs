namespace Brisvale.Game;

/// <summary>The game right before a quest, for who writes its scenes or tests what they do.</summary>
public static class StoryPoint
{
    /// <summary>A new player has come that far, and the quest's scenes play as soon as the town is there. Called before the first scene.</summary>
    public static void Watch(string questId) => MadeUpPlayer.Add(game =>
    {
        QuestSystem.CreateInstance(dontDestroyOnLoad: true).Initialize();
        if (QuestSystem.Instance!.GetQuestByName(questId) is not { } quest)
        {
            Log.Error($"there is no quest \"{questId}\"; content/story lists them all");
            Device.Quit();
            return;
        }

        GoTo(quest);
        StorageController.Instance!.data.questData.Update();
        var player = game.GetProgress();
        player.Match3Level = player.MaxMatch3Level = LevelAt(quest);
        CalmTown.Do(() => Play(questId));
    });

    /// <summary>All quests before it are done, without their cutscenes. The repair of the save fills the town.</summary>
    public static void GoTo(Quest quest)
    {
        var story = QuestSystem.Instance!;
        var day = quest.ParentDay;
        foreach (var earlier in story.AllQuests.Values)
        {
            if (earlier == quest) break;
            if (quest.ParentDay is null) day = earlier.ParentDay ?? day;
            if (earlier.Status != Quest.State.Complete && !earlier.IsClosing) earlier.Restore(Quest.State.Complete);
        }

        story.GoTo(day!.ParentChapter.Id, day.Id);
    }

    /// <summary>Each level that is won gives a star, and the story's quests have cost all of them. After the last quest there is no level left.</summary>
    static int LevelAt(Quest quest)
    {
        var level = 1;
        foreach (var paid in QuestSystem.Instance!.AllQuests.Values)
        {
            if (paid.ParentDay != null) level += paid.PriceStars;
            if (paid == quest) break;
        }

        return level;
    }

    static void Play(string questId)
    {
        // The story's first one has started by itself.
        if (QuestSystem.Instance!.GetQuestByName(questId) is not { Status: not Quest.State.Complete } quest) return;
        quest.Start();
        ActionManager.AddOnFinishCallback(() =>
        {
            // Without a rest there is nothing to speed up.
            quest.Duration = 0;
            quest.Complete();
        });
    }
}
