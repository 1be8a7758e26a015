namespace Brisvale.Game;

/// <summary>The places for portraits. Each is made at its first use, and lasts until the window closes.</summary>
public sealed partial class UICharacterDialogueWindow
{
    // Set by the template.
    public Transform dialogueObjectsRoot;

    readonly Dictionary<string, BaseDialogueHolon> _dialogueObjects = [];

    /// <summary>The template of somebody in a mood, such as "tansy-happy"; its origin is the middle of its lower edge.</summary>
    public static SceneObject? GetPortrait(string name) => ResourceManager.GetCommonResource<SceneObject>($"{Constants.PATH_TO_DIALOGUE_BLUEPRINTS}/{name}");

    public void PlayDialogueAnimation(string dialogueObjectName, DialogueObjectActionType type, string actionValue) =>
        GetDialogueObject(dialogueObjectName)?.DoAction(type, actionValue);

    public void ChangeDialogueSprite(string dialogueObjectName, DialogueHolonSpriteType spriteType, string spriteName)
    {
        if (GetDialogueObject(dialogueObjectName) is not { } holon) return;
        holon.ChangeCharacterImage(spriteType, GetPortrait(spriteName));
        // Who has changed clothes in the town wears them here, too.
        var dress = GameController.Instance?.GetCharacterByName(spriteName.Split('-')[0])?.skinManager.currentSkin;
        if (dress is not (null or CharacterSkinManager.DEFAULT_SKIN_NAME)) holon.Host.Find<UiPuppet>()?.SetSkin(dress);
    }

    public bool IsAnimationPlaying(string dialogueObjectName) => _dialogueObjects.TryGetValue(dialogueObjectName, out var holon) && holon.IsActionPlaying();

    BaseDialogueHolon? GetDialogueObject(string name)
    {
        if (_dialogueObjects.TryGetValue(name, out var holon)) return holon;
        if (ResourceManager.GetResource<SceneObject>(Constants.PATH_TO_DIALOGUE_HOLONS, name)?.Get<BaseDialogueHolon>() is { } template)
            return _dialogueObjects[name] = Clone(template, dialogueObjectsRoot);
        Log.Error($"There is no dialogue object \"{name}\"", this);
        return null;
    }

    /// <summary>The portrait at the place that is named like the side, or that of a level's speaker.</summary>
    MachinePlayer? SpeakerOn(DialogueNamePosition side)
    {
        if (_dialogueObjects.TryGetValue(side.ToString(), out var holon)) return holon.Host.Find<MachinePlayer>();
        return (side == DialogueNamePosition.Left ? characterImage : secondCharacterImage).Find<MachinePlayer>();
    }

    void DestroyDialogueObjects()
    {
        foreach (var holon in _dialogueObjects.Values) Destroy(holon.Host);
        _dialogueObjects.Clear();
    }
}
