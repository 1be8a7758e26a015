namespace Brisvale.Game;

/// <summary>Lives are asked of friends, or sent to them.</summary>
public sealed class TrackFBLivesData
{
    public int levelId = Reported.Level;
    public int levelMatId = Reported.MaterialsLevel;
    public Dictionary<int, int> currency = [];
    public bool isDepositor;
    public int selectedFriendsCount;
    public int totalFriendsCount;
}
