namespace Gifts;

/// <summary>Shows a business among the gifts; the story opens it.</summary>
public sealed class BusinessGiftNode : GiftNode
{
    public string m_businessName = "";

    public string BusinessName => m_businessName;

    public override void ApplyGift() { }
}
