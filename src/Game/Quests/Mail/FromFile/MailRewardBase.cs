using System.Xml.Linq;

namespace Brisvale.Game;

/// <summary>What comes with a letter of the file "mails".</summary>
public abstract class MailRewardBase
{
    public abstract void ReceiveReward();

    /// <summary>Of its view, below "RewardBlueprints".</summary>
    public abstract string GetUIBlueprintName();

    public abstract string GetUIText();

    /// <summary>False when a value can't be read.</summary>
    public abstract bool ReadXml(XElement element);
}
