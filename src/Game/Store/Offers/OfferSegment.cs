namespace Brisvale.Game;

/// <summary>A group of players, told by what they have bought.</summary>
public abstract class OfferSegment(JsonTree json)
{
    public string Id { get; } = json.Required("id");

    protected static IAPHistory IAPHistory => IAPHistory.Current;

    /// <summary>Throws a FormatException for one that nobody could belong to.</summary>
    public static OfferSegment CreateSegmentByJSON(JsonTree json)
    {
        foreach (var bounds in (string[])["reg", "ldt", "ldv", "mdv"])
            if ((json[bounds + "min"]?.Double ?? 0) > (json[bounds + "max"]?.Double ?? 0))
                throw new FormatException($"its {bounds}min is above its {bounds}max");
        return json["isDepositor"]?.Text.ToLowerInvariant() is null or "" or "false" ? new NonDepositorSegment(json) : new DepositorSegment(json);
    }

    /// <summary>Whether the player belongs to it now.</summary>
    public abstract bool IsActive();
}
