/*
 * Carries one quest action, with both levels read from the save at construction, so progress made
 * afterwards does not show in them.
 */
namespace Brisvale.Game;

/// <summary>A quest.</summary>
public sealed class TrackQuestData
{
    public string taskId = "";
    public string taskType = "";
    public string taskActionId = "";
    public Dictionary<int, int> currencySpent = [];
    public int levelId = Reported.Level;
    public int levelMatId = Reported.MaterialsLevel;
    public bool locationUnlocked;
    public Dictionary<int, int> currencyBalance = [];
}
