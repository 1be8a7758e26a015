namespace Brisvale.Engine;

/// <summary>Particles that come at once, so many seconds into the run.</summary>
public readonly record struct Burst(float Time, int Count)
{
    public static bool TryParse(ReadOnlySpan<char> text, out Burst value)
    {
        var good = Spread.TryParse(text, out Spread numbers);
        value = new Burst(numbers.Min, (int)numbers.Max);
        return good;
    }
}
