/*
 * A mail reward that adds coins, with the amount read from the "coins" element.
 */
using System.Xml.Linq;

namespace Brisvale.Game;

public sealed class CoinsMailReward : MailRewardBase
{
    public int Coins;

    public override void ReceiveReward() => GameController.Instance!.AddRewardCoins(Coins);

    public override string GetUIBlueprintName() => "coins";

    public override string GetUIText() => TextUtils.WithThousands(Coins);

    /// <summary>
    /// A missing element gives null, which TryParse answers with false, and the mail then drops the
    /// reward.
    /// </summary>
    public override bool ReadXml(XElement element) => int.TryParse((string?)element.Element("coins"), out Coins);
}
