using System.Diagnostics.CodeAnalysis;

namespace CharacterSystem;

/// <summary>The looks of one character, of which one shows.</summary>
public sealed class CharacterSkinManager
{
    public const string DEFAULT_SKIN_NAME = "default";

    public string currentSkin = "";
    public List<CharacterSkin> skins = [];

    public CharacterSkin? GetSkin(string skinName) => skins.Find(x => x.name == skinName);

    public CharacterSkin GetFirstSkin() => skins[0];

    public CharacterSkin? GetCurrentSkin() => GetSkin(currentSkin);

    /// <summary>None for an unknown name, which changes nothing.</summary>
    public CharacterSkin? SetSkin(string skinName) => GetSkin(skinName) is { } skin ? SetSkin(skin) : null;

    public CharacterSkin SetSkin(CharacterSkin skin)
    {
        GetCurrentSkin()?.Activate(false);
        skin.Activate(true);
        currentSkin = skin.name;
        return skin;
    }

    /// <summary>The one of that name, else the first.</summary>
    public bool TrySetDefaultSkin([NotNullWhen(true)] out CharacterSkin? skin)
    {
        skin = skins.Count == 0 ? null : SetSkin(GetSkin(DEFAULT_SKIN_NAME) ?? GetFirstSkin());
        return skin is not null;
    }

    public sealed class CharacterSkin
    {
        public string name = "";
        public View skin;

        public void Activate(bool value) => skin.Host.SetActive(value);
    }
}
