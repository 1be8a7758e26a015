/*
 * Active for a player who has paid, when the days since the last purchase, its value and the
 * highest value all lie within bounds read once from the JSON. The history is read anew on each
 * call, so the answer can change as days pass or purchases are made.
 */
namespace Brisvale.Game;

/// <summary>Players who have paid. Both bounds of the days count; of the dollars, only the lower ones.</summary>
public sealed class DepositorSegment(JsonTree json) : OfferSegment(json)
{
    /// <summary>What a purchase without a value counts as.</summary>
    const float SmallestPrice = 0.99f;

    readonly int LastDepositTimeMin = json.Whole("ldtmin"), LastDepositTimeMax = json.Whole("ldtmax");
    readonly float LastDepositValueMin = Bound(json, "ldvmin"), LastDepositValueMax = Bound(json, "ldvmax");
    readonly float MaxDepositValueMin = Bound(json, "mdvmin"), MaxDepositValueMax = Bound(json, "mdvmax");

    public override bool IsActive() => IAPHistory.IsDepositor() && CheckLastDepositTime() && CheckLastDepositValue() && CheckMaxDepositValue();

    /// <summary>
    /// With bounds 7 and 30, both day 7 and day 30 pass.
    /// </summary>
    bool CheckLastDepositTime() => IAPHistory.GetDaysWithoutPurchase() is var days && LastDepositTimeMin <= days && days <= LastDepositTimeMax;

    bool CheckLastDepositValue() => IsWithin(IAPHistory.LastDepositValue, LastDepositValueMin, LastDepositValueMax);

    bool CheckMaxDepositValue() => IsWithin(IAPHistory.MaxDepositValue, MaxDepositValueMin, MaxDepositValueMax);

    /// <summary>
    /// A missing bound becomes 0, and as an upper bound that shuts out all positive values.
    /// </summary>
    static float Bound(JsonTree json, string key) => (float)(json[key]?.Double ?? 0);

    /// <summary>
    /// With min 0.99 and end 5, a value of 0 counts as 0.99 and passes, while 5 doesn't.
    /// </summary>
    static bool IsWithin(float dollars, float min, float end) => (dollars == 0 ? SmallestPrice : dollars) is var value && min <= value && value < end;
}
