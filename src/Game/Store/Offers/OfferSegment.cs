namespace Brisvale.Game;

/// <summary>A group of players, told by what they have bought.</summary>
public abstract class OfferSegment(JsonTree json)
{
    public string Id { get; } = json.Required("id");

    protected static IAPHistory IAPHistory => IAPHistory.Current;

    public static OfferSegment CreateSegmentByJSON(JsonTree json) =>
        json["isDepositor"]?.Text.ToLowerInvariant() is null or "" or "false" ? new NonDepositorSegment(json) : new DepositorSegment(json);

    /// <summary>Whether the player belongs to it now.</summary>
    public abstract bool IsActive();
}
