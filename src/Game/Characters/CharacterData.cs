namespace Brisvale.Game;

/// <summary>The characters that live in the town. The save doesn't update it: the end of a cutscene does.</summary>
public sealed class CharacterData : BaseData
{
    /// <summary>The first letter is a Cyrillic one. Saves of players have it so.</summary>
    public List<SCharacter> сharacters = [];

    /// <summary>Entries of those who aren't in the town stay as they are.</summary>
    public override void Update()
    {
        foreach (var entry in сharacters) UpdateSaveCharacterByGameCharacter(entry, GameController.FindCharacter(entry.CharacterName));
    }

    /// <summary>Makes those who aren't in the town yet. One that the content no longer has is dropped.</summary>
    public override void Apply()
    {
        if (!GameController.HasInstance) return;
        for (var i = сharacters.Count - 1; i >= 0; i--)
        {
            var entry = сharacters[i];
            if (GameController.FindCharacter(entry.CharacterName) != null) continue;
            var blueprint = string.IsNullOrEmpty(entry.BlueprintName) ? entry.CharacterName : entry.BlueprintName;
            GameController.Instance!.CreateCharacterInScene(blueprint, entry.CharacterName, entry.Position, entry.Rotation, out var character,
                entry.IdleEnabled);
            if (character == null) сharacters.RemoveAt(i);
            else character.SetSkin(entry.skin);
        }
    }

    /// <summary>A new entry, or the one of its name.</summary>
    public void Remember(BaseCharacter character)
    {
        var entry = сharacters.Find(x => x.CharacterName == character.characterName);
        if (entry is null) сharacters.Add(entry = new SCharacter());
        UpdateSaveCharacterByGameCharacter(entry, character);
    }

    public void Forget(BaseCharacter character) => сharacters.RemoveAll(x => x.CharacterName == character.characterName);

    /// <summary>The list is made anew, of all who are in the town.</summary>
    public void LoadAllCharacters()
    {
        сharacters.Clear();
        if (!GameController.HasInstance) return;
        foreach (var character in GameController.Instance!.GetAllCharacters().Values) Remember(character);
    }

    public static void UpdateSaveCharacterByGameCharacter(SCharacter saveCharacter, BaseCharacter? gameCharacter)
    {
        if (gameCharacter == null) return;
        saveCharacter.CharacterName = gameCharacter.characterName;
        saveCharacter.BlueprintName = gameCharacter.Name;
        saveCharacter.IdleEnabled = gameCharacter.CharacterAI is { IsEnabled: true };
        saveCharacter.Position = gameCharacter.GetPosition();
        saveCharacter.Rotation = gameCharacter.GetRotation();
        saveCharacter.skin = gameCharacter.skinManager.currentSkin;
    }

    public sealed class SCharacter
    {
        public string CharacterName = "";

        /// <summary>Its template; when empty, the one of its name.</summary>
        public string BlueprintName = "";

        public bool IdleEnabled;
        public Vector3 Position;

        /// <summary>Degrees.</summary>
        public Vector3 Rotation;

        public string skin = "";
    }
}
