/*
 * Keeps the town's register of characters and makes, moves and removes them. Creation ends in
 * CreateInstanceCharacterInScene, which looks the name up first: a known one is moved, else a
 * template is cloned, renamed and registered. Cutscenes and saves reach the same objects through
 * the lookups by name, so the name a character carries has to match its key. DisableCharacters and
 * EnableCharacters take the whole cast out of its everyday life and bring it back, and
 * ResetCharacters empties the register before the town is populated again.
 */
using AI;

namespace Brisvale.Game;

/// <summary>Who is in the town, by name.</summary>
public sealed partial class GameController
{
    /// <summary>
    /// The key is characterName at the time of adding. Whoever is renamed while registered is no
    /// longer found by Unregister, so the name has to be set first.
    /// </summary>
    readonly Dictionary<string, BaseCharacter> _characters = [];
    readonly List<AnimationObject> _animationObjects = [];
    BaseCharacter? _mainCharacter;

    /// <summary>Idle assets that cutscenes have added for the run.</summary>
    public AIActions Actions { get; } = new();

    /// <summary>
    /// Gives a plain null whenever == counts the object as null, so that ?. and patterns work on
    /// the result.
    /// </summary>
    public BaseCharacter? MainCharacter => _mainCharacter == null ? null : _mainCharacter;

    public static CharacterAssetDataBase? CharactersDataBase => AssetBundlesLoader.GetResourceAsset<CharacterAssetDataBase>(
        CharacterAssetDataBase.Bundle, CharacterAssetDataBase.Folder, CharacterAssetDataBase.AssetName);

    /// <summary>Also none where no game runs.</summary>
    public static BaseCharacter? FindCharacter(string? charName) => HasInstance ? Instance!.GetCharacterByName(charName) : null;

    /// <summary>The template of a character, or of the box that one comes in.</summary>
    public static SceneObject? GetCharacterHolon(string? characterBlueprintName) => string.IsNullOrEmpty(characterBlueprintName)
        ? null
        : CharactersDataBase?.Find(characterBlueprintName)?.GetSource() ?? Templates.Get(characterBlueprintName);

    /// <summary>
    /// The dictionary throws on a null key, so a missing name is answered before the lookup.
    /// </summary>
    public BaseCharacter? GetCharacterByName(string? charName) => string.IsNullOrEmpty(charName) ? null : _characters.GetValueOrDefault(charName);

    /// <summary>
    /// The live dictionary and no copy: adding to it while going through it makes the enumeration
    /// throw.
    /// </summary>
    public Dictionary<string, BaseCharacter> GetAllCharacters() => _characters;

    /// <summary>In place of another one of its name.</summary>
    public void AddCharacter(BaseCharacter character)
    {
        _characters[character.characterName] = character;
        // This only takes it off the register. The entry in the save stays, unlike with
        // RemoveCharacter.
        character.OnRemoveCharacter += gone => Unregister(gone);
    }

    /// <summary>It no longer lives here, also in the save. Its object stays.</summary>
    public void RemoveCharacter(BaseCharacter character)
    {
        // Somebody whose place a namesake has taken isn't registered any more, so the save is left
        // alone for the one who is.
        if (Unregister(character)) Storage.RemoveCharacterFromCache(character);
    }

    public void RemoveCharacterFromCache(BaseCharacter character) => RemoveCharacter(character);

    public void RemoveCharacterFromScene(string characterName)
    {
        if (GetCharacterByName(characterName) is not { } character) return;
        character.MovementController?.ForceStop();
        RemoveCharacter(character);
        Destroy(character.Host);
    }

    /// <summary>Makes the character of that template, or moves the one that is there.</summary>
    public void CreateCharacterInScene(string characterBlueprintName, Vector3 position, Vector3 rotation, bool idleEnabled)
    {
        // The template's own character name is the key, so that a second call finds the first
        // one's character and moves it.
        var name = GetCharacterHolon(characterBlueprintName)?.Get<BaseCharacter>()?.characterName;
        CreateCharacterInScene(characterBlueprintName, string.IsNullOrEmpty(name) ? characterBlueprintName : name, position, rotation, out _, idleEnabled);
    }

    public void CreateCharacterInScene(string characterBlueprintName, string characterName, Vector3 position, Vector3 rotation,
        out BaseCharacter? character, bool idleEnabled)
    {
        CreateInstanceCharacterInScene(characterBlueprintName, characterName, position, rotation, out character, idleEnabled);
        // Enable only permits idling. StartIdle sets AiIsRunning, without which the AI's tick
        // draws no stage.
        if (idleEnabled) character?.CharacterAI?.StartIdle();
    }

    /// <summary>One of several of a template, which doesn't begin to idle by itself.</summary>
    public void CreateCharacterInScene(string characterBlueprintName, string instanceName, Vector3 position, Vector3 rotation, bool idleEnabled) =>
        CreateInstanceCharacterInScene(characterBlueprintName, instanceName, position, rotation, out _, idleEnabled);

    public void CreateInstanceCharacterInScene(string characterBlueprintName, string instanceName, Vector3 position, Vector3 rotation,
        out BaseCharacter? character, bool idleEnabled)
    {
        if ((character = GetCharacterByName(instanceName)) != null)
        {
            character.MovementController?.PlaceAt(position, -1);
            character.SetPosition(position);
            character.SetRotation(rotation);
        }
        else if ((character = InstantiateCharacter(characterBlueprintName, position, rotation)) != null)
        {
            // The clone bears its template's name until now, and both calls below go by the name.
            // Added before this, a second copy of one template would push the first out of the
            // register.
            character.Rename(instanceName);
            DropLeavingNamesake(character);
            AddCharacter(character);
        }

        if (character?.CharacterAI is not { } ai) return;
        // Runs for a moved character too: false stops its stages and empties its queue, true
        // leaves them going.
        ai.Enable(idleEnabled);
        if (ai.MainCharacter) _mainCharacter = character;
    }

    /// <summary>A copy that isn't known by name.</summary>
    public BaseCharacter? InstantiateCharacter(string characterBlueprintName, Vector3 position, Vector3 rotation)
    {
        if (GetCharacterHolon(characterBlueprintName)?.Get<BaseCharacter>() is not { } template)
        {
            Log.Error($"Not found character {characterBlueprintName}", this);
            return null;
        }

        var character = Clone(template, TownCast.Parent);
        character.SetPosition(position);
        character.SetRotation(rotation);
        return character;
    }

    public void DisableCharacters()
    {
        // Goes over a copy, so that the calls below may change the register.
        foreach (var character in (BaseCharacter[])[.. _characters.Values])
        {
            character.AnimController?.AnimatorActivate(false);
            character.TakeOnStage();
            character.MovementController?.ResetMovement();
        }
    }

    public void EnableCharacters()
    {
        foreach (var character in _characters.Values)
        {
            character.AnimController?.AnimatorActivate(true);
            // During a cutscene only the animators come back; the AI stays paused and the movement
            // setting as it is.
            if (ActionManager.IsPlaying) continue;
            character.CharacterAI?.Pause(false);
            character.MovementController?.SetIgnoreWaypoints(false);
        }
    }

    public void LoadStartCharactersIdles()
    {
        // These stages make way for the everyday ones after one has run. A disabled AI loads them
        // too, but doesn't play them until it is enabled.
        foreach (var character in _characters.Values) character.CharacterAI?.LoadStartGameActions();
    }

    public static void LoadNavigationPointsToScene()
    {
        if (ResourceManager.GetNavigationPoints() is { } template) Clone(template);
    }

    public void AddAnimationObject(AnimationObject animationObject)
    {
        // Remove tells whether it was there already. It is then logged and added again at the end,
        // so the list holds it once.
        if (_animationObjects.Remove(animationObject))
            Log.Error($"This object already present in dictionary _animationObjects. ObjectName: {animationObject.ObjectName}", animationObject);
        _animationObjects.Add(animationObject);
    }

    public void RemoveAnimationObject(AnimationObject animationObject) => _animationObjects.Remove(animationObject);

    public void ClearAnimationObjList() => _animationObjects.Clear();

    public List<AnimationObject> GetAnimationObjectByName(string? objName) =>
        string.IsNullOrEmpty(objName) ? [] : _animationObjects.FindAll(x => x.ObjectName == objName);

    /// <summary>The people of the record before go, and those of this one come.</summary>
    void ResetCharacters()
    {
        foreach (var character in _characters.Values) Destroy(character.Host);
        // Both this and the pool must be empty before Populate: a name still registered would be
        // moved instead of made, and old cutscene idles would be replayed for the new cast.
        _characters.Clear();
        _mainCharacter = null;
        Actions.ActionsPool.Clear();
        if (TownCast.HasInstance) TownCast.Instance!.Populate();
    }

    /// <summary>
    /// Compares the object and not just the name: when an old "cat" goes after a new "cat" has been
    /// added, the new one's entry stays.
    /// </summary>
    bool Unregister(BaseCharacter character) =>
        ReferenceEquals(GetCharacterByName(character.characterName), character) && _characters.Remove(character.characterName);

    /// <summary>Nobody is seen twice.</summary>
    static void DropLeavingNamesake(BaseCharacter character)
    {
        // The lookup by name has failed just before, so a namesake on his way out isn't registered
        // and only his object has to go.
        foreach (var walker in Crowd.Walkers)
            if (walker.IsLeaving && walker.baseCharacter?.characterName == character.characterName)
                Destroy(walker.Host);
    }
}
