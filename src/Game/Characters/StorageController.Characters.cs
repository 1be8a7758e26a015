/*
 * Passes characters to the save's data only while storage is ready; SpawnSavedCharacters leaves
 * that check to its caller.
 */
namespace Brisvale.Game;

public sealed partial class StorageController
{
    public void AddCharactersInCache(BaseCharacter chr)
    {
        if (isReady) data.characterData.Remember(chr);
    }

    public void RemoveCharacterFromCache(BaseCharacter chr)
    {
        if (isReady) data.characterData.Forget(chr);
    }

    public void SpawnSavedCharacters() => data.characterData.Apply();
}
