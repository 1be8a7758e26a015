namespace Brisvale.Game;

/// <summary>Its character is there while it is enabled.</summary>
public sealed class CharacterLocationAsset : ManualCharacterLocationAsset
{
    protected override void OnEnable() => Spawn();

    protected override void OnDisable() => Remove();
}
