/*
 * Carries where a rating was prompted; the constructor with arguments also reads the level, which
 * the empty one leaves at 0.
 */
namespace Brisvale.Game;

/// <summary>The player goes to rate the game.</summary>
public sealed class TrackRateAppData
{
    public string screenSource = "";
    public string triggeredBy = "";
    public int levelId;

    public TrackRateAppData() { }

    public TrackRateAppData(string screenSource, string triggeredBy)
    {
        this.screenSource = screenSource;
        this.triggeredBy = triggeredBy;
        levelId = Reported.Level;
    }
}
