namespace Brisvale.Game;

/// <summary>The pictures that quests, journal and letters name. A missing one is null.</summary>
public static class StoryPictures
{
    /// <param name="path">Below the pictures, without extension.</param>
    public static Sprite? At(string path) => path == "" ? null : ResourceManager.GetResource<Sprite>(path);

    public static Sprite? Get(string folder, string name) => name == "" ? null : At($"{folder}/{name}");

    public static Sprite? QuestIcon(Quest quest) => Get("UI/QuestIcons", quest.GetQuestIconName());

    /// <param name="area">"area0", or the key of an animal area.</param>
    public static Sprite? AreaPhoto(string area) => Get("UI/AreasPhoto", "photo_" + area);

    /// <summary>Without a sprite the picture hides: it would be a white rectangle.</summary>
    public static void Show(this Picture picture, Sprite? sprite)
    {
        picture.Sprite = sprite;
        picture.Enabled = sprite != null;
    }
}
