namespace Brisvale.Engine;

/// <summary>The headers of a request by name, in any case.</summary>
public sealed class Headers : Dictionary<string, string>
{
    public Headers() : base(StringComparer.OrdinalIgnoreCase) { }

    public Headers(Headers other) : base(other, StringComparer.OrdinalIgnoreCase) { }
}
