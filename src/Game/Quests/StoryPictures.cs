namespace Brisvale.Game;

/// <summary>The pictures that quests, journal and letters name. A missing one is null.</summary>
public static class StoryPictures
{
    /// <param name="path">Below the pictures, without extension.</param>
    public static Sprite? At(string path) => path == "" ? null : ResourceManager.GetCommonResource<Sprite>(path);

    /// <summary>From that bundle while it is open.</summary>
    public static Sprite? At(string path, string bundleName) =>
        AssetBundlesLoader.IsAssetBundleLoaded(bundleName) ? AssetBundlesLoader.GetBundleAsset<Sprite>(bundleName, Bundle.Resources + path) : At(path);

    public static Sprite? Get(string folder, string name) => name == "" ? null : At($"{folder}/{name}");

    public static Sprite? QuestIcon(Quest quest) => Get(Constants.PATH_TO_QUEST_ICONS, quest.GetQuestIconName());

    public static Sprite? Look(BuildingSkinOption look) => Get(Constants.PATH_TO_CUSTOMIZATION_SPRITES, look.UISprite);

    /// <summary>A photo that would tell how the story ends has a twin for the time before.</summary>
    /// <param name="area">One of the valley, or an animal area.</param>
    public static Sprite? AreaPhoto(string area)
    {
        var name = Constants.PHOTO_FILE_PREFIX + area;
        var isEarly = QuestSystem.Instance is { IsStoryOver: false } && Assets.Has<Sprite>($"{Constants.PATH_TO_AREAS_PHOTO}/{name}_before");
        return Get(Constants.PATH_TO_AREAS_PHOTO, isEarly ? name + "_before" : name);
    }
}
