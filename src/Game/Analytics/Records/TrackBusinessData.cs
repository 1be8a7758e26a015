namespace Brisvale.Game;

/// <summary>A business is built, removed, unlocked or upgraded.</summary>
public sealed class TrackBusinessData
{
    public string businessId = "";
    public string actionId = "";
    public int level;
    public Dictionary<int, int> currencySpent = [];
}
