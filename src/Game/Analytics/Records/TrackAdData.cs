namespace Brisvale.Game;

/// <summary>A rewarded video.</summary>
public sealed class TrackAdData
{
    public string target = "";

    /// <summary>It ran to its end.</summary>
    public bool end;

    public string rewardType = "";
    public int rewardCount;
    public string sourceTypeId = "";
    public bool isDepositor;
    public int levelId = Reported.Level;
    public int levelMatId = Reported.MaterialsLevel;
}
