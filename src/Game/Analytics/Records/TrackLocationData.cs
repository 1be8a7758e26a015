/*
 * Carries a chapter's id and what happened to it. The constructor with arguments also reads both
 * levels from the save; the empty one leaves them at 0.
 */
namespace Brisvale.Game;

/// <summary>A chapter opens or is finished.</summary>
public sealed class TrackLocationData
{
    public string locationId = "";
    public string actionId = "";
    public int levelId;
    public int levelMatId;

    public TrackLocationData() { }

    public TrackLocationData(string locationId, string actionId)
    {
        this.locationId = locationId;
        this.actionId = actionId;
        levelId = Reported.Level;
        levelMatId = Reported.MaterialsLevel;
    }
}
