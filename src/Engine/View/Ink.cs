namespace Brisvale.Engine;

/// <summary>
/// A colour as a vertex carries it: one byte a part, with the alpha multiplied in.
/// With alpha 0 and a colour it only adds light, so glowing things need no blend mode of their own.
/// </summary>
public readonly struct Ink(byte r, byte g, byte b, byte a)
{
    // PERF: one number, so that it stays in a register. In memory red comes first, as the graphics card reads it.
    internal readonly uint Bits = (uint)(r | g << 8 | b << 16 | a << 24);

    public static readonly Ink White = new(255, 255, 255, 255);

    public byte R => (byte)Bits;
    public byte G => (byte)(Bits >> 8);
    public byte B => (byte)(Bits >> 16);
    public byte A => (byte)(Bits >> 24);

    public bool IsWhite => Bits == uint.MaxValue;

    public Ink Glowing => new(R, G, B, 0);

    public static implicit operator Ink(Rgba c)
    {
        var a = Math.Clamp(c.A, 0, 1);
        return new Ink(Byte(c.R * a), Byte(c.G * a), Byte(c.B * a), Byte(a));
    }

    public static Ink operator *(Ink x, Ink y) => new(Times(x.R, y.R), Times(x.G, y.G), Times(x.B, y.B), Times(x.A, y.A));

    internal static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    // x * y / 255, rounded, without a division.
    static byte Times(int x, int y)
    {
        var product = x * y + 128;
        return (byte)((product + (product >> 8)) >> 8);
    }
}
