/*
 * Compares the current chapter's location index with a number from XML, so ReadXml has to come
 * before IsFullfilled.
 */
using System.Xml;

namespace Brisvale.Game;

/// <summary>Holds once the story has reached a location.</summary>
public sealed class UnlockConditionLocationUnlocked : UnlockConditionBase
{
    int _locationIndex;

    /// <summary>
    /// Without a quest system or a chapter the left side is null, and the comparison gives false.
    /// </summary>
    public override bool IsFullfilled() => QuestSystem.Instance?.GetCurrentChapter()?.LocationIndex >= _locationIndex;

    public override bool ReadXml(XmlReader element)
    {
        if (int.TryParse(element.GetAttribute("locationindex"), out _locationIndex)) return true;
        Log.Error($"{element.Name}: \"locationindex\" needs a whole number");
        return false;
    }
}
