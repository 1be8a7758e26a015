namespace Brisvale.Game;

/// <summary>The characters that stand in the town. The save doesn't update it: its owner does.</summary>
public sealed class CharacterData : BaseData
{
    /// <summary>The first letter is a Cyrillic one. Saves of players have it so.</summary>
    public List<SCharacter> сharacters = [];

    public sealed class SCharacter
    {
        public string CharacterName = "";
        public string BlueprintName = "";
        public bool IdleEnabled;
        public Vector3 Position;

        /// <summary>Degrees.</summary>
        public Vector3 Rotation;

        public string skin = "";
    }
}
