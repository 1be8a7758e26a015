namespace Brisvale.Game;

/// <summary>Sells coins. There is no shop yet: whoever sends the player there goes on at once.</summary>
public static class UIBankShopPopup
{
    /// <param name="sourceTypeID">The part of the game that asks, such as "match3".</param>
    /// <param name="sourceID">The window that asks.</param>
    /// <param name="callback">Runs when the player is back.</param>
    public static void OpenPopup(string sourceTypeID, string sourceID, Action callback) => callback();
}
