namespace Brisvale.Game;

/// <summary>How far the player has come in one animal area.</summary>
public sealed class AnimalAreaData
{
    public string key = "";

    /// <summary>The area's own stars: one for each of its levels, spent on its quests.</summary>
    public int currentCoins;

    /// <summary>Levels won; the next one to play is one more.</summary>
    public int currentLevel;

    public AnimalAreaPack? questPack;

    public bool TrySubstractCoins(int coins)
    {
        if (currentCoins < coins) return false;
        currentCoins -= coins;
        StorageController.Instance?.data.areaData.Update();
        return true;
    }

    public void WinLevel()
    {
        currentLevel++;
        currentCoins++;
        StorageController.Instance?.data.areaData.Update();
    }
}
