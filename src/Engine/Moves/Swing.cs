namespace Brisvale.Engine;

/// <summary>Pushes a value out of its place, from where it swings back.</summary>
sealed class Swing(EngineObject target, Channel channel, Vector4 reach, float seconds, Swing.Form form) : Motion
{
    /// <summary>How far it is out at this share of the time; 0 at the end.</summary>
    public delegate float Form(float t);

    Vector4 rest;
    bool isOut;

    internal override float Seconds => seconds;

    internal override bool IsLost => target.gone;

    private protected override void Begin() => rest = channel.Read!(target);

    private protected override void Show(int loop, double way, bool calls)
    {
        isOut = way < 1;
        channel.Write(target, isOut ? rest + reach * form((float)way) : rest);
    }

    /// <summary>Begun anew in the middle of a swing, it must not take that for the place of rest.</summary>
    internal override void Rewind()
    {
        if (isOut && !IsLost) channel.Write(target, rest);
        isOut = false;
    }
}
