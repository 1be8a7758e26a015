namespace Brisvale.Game;

/// <summary>Players who have never paid, by the days since their first start.</summary>
public sealed class NonDepositorSegment(JsonTree json) : OfferSegment(json)
{
    readonly int RegTimeMin = json.Whole("regmin"), RegTimeMax = json.Whole("regmax");

    public override bool IsActive() => !IAPHistory.IsDepositor() && CheckRegDays();

    bool CheckRegDays() => IAPHistory.GetDaysWithoutPurchase() is var days && RegTimeMin <= days && days <= RegTimeMax;
}
