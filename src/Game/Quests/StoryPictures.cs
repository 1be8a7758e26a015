namespace Brisvale.Game;

/// <summary>The pictures that quests, journal and letters name. A missing one is null.</summary>
public static class StoryPictures
{
    /// <param name="path">Below the pictures, without extension.</param>
    public static Sprite? At(string path) => path == "" ? null : ResourceManager.GetResource<Sprite>(path);

    public static Sprite? Get(string folder, string name) => name == "" ? null : At($"{folder}/{name}");

    public static Sprite? QuestIcon(Quest quest) => Get(Constants.PATH_TO_QUEST_ICONS, quest.GetQuestIconName());
}
