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

public sealed class CoinsMailReward : MailRewardBase
{
    public int Coins;

    public override void ReceiveReward() => GameController.Instance!.AddRewardCoins(Coins);

    public override string GetUIBlueprintName() => "coins";

    public override string GetUIText() => Coins.ToString();

    public override bool ReadXml(XElement element) => int.TryParse((string?)element.Element("coins"), out Coins);
}

public sealed class BoosterMailReward : MailRewardBase
{
    public int Amount;
    public BoosterType Type;

    public override void ReceiveReward() => GameController.Instance!.AddBooster(Type, Amount);

    public override string GetUIBlueprintName() => Type.ToString();

    public override string GetUIText() => Amount < 2 ? "" : Amount.ToString();

    public override bool ReadXml(XElement element) =>
        int.TryParse((string?)element.Element("amount"), out Amount) && Enum.TryParse((string?)element.Element("type"), out Type);
}
