namespace Brisvale.Engine;

/// <summary>Leads one value from where it is to another one.</summary>
sealed class Glide(EngineObject? target, Channel channel, Vector4 to, float seconds, Vector4? from = null) : Motion
{
    Vector4 start;

    internal override float Seconds => seconds;

    internal override bool IsLost => target is { gone: true };

    /// <summary>A given start value shows at once, also when a delay is still to come.</summary>
    internal override void Rewind()
    {
        if (from is { } value && !IsLost) channel.Write(target, value);
    }

    private protected override void Begin() => start = from ?? channel.Read!(target!);

    private protected override void Show(int loop, double way, bool calls)
    {
        // The end is written exactly, whatever the rounding.
        var value = way == 1 ? to : start + (to - start) * (float)way;
        if (Snaps) value = new(MathF.Round(value.X), MathF.Round(value.Y), MathF.Round(value.Z), MathF.Round(value.W));
        channel.Write(target, value);
    }
}
