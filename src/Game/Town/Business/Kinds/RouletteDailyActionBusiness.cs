namespace Business;

/// <summary>Its bubble tells whether the day has a use left.</summary>
public sealed class RouletteDailyActionBusiness(DailyBusinessNode node) : DailyActionBusiness(node)
{
    public override string GetCloudInfo() => Text(Ready() ? "Ready" : "NotReady");
}
