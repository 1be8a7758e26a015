/*
 * A mail reward that adds boosters of one type; ReadXml has to succeed before the other methods
 * mean anything.
 */
using System.Xml.Linq;

namespace Brisvale.Game;

public sealed class BoosterMailReward : MailRewardBase
{
    public int Amount;
    public BoosterType Type;

    public override void ReceiveReward() => GameController.Instance!.AddBooster(Type, Amount);

    public override string GetUIBlueprintName() => Type.ToString();

    /// <summary>
    /// A single booster shows no number; 3 shows the text of TextUtils.Times(3).
    /// </summary>
    public override string GetUIText() => Amount < 2 ? "" : TextUtils.Times(Amount);

    /// <summary>
    /// A missing or unreadable amount ends it before the type is tried; false makes the mail drop
    /// the reward.
    /// </summary>
    public override bool ReadXml(XElement element) =>
        int.TryParse((string?)element.Element("amount"), out Amount) && Enum.TryParse((string?)element.Element("type"), out Type);
}
