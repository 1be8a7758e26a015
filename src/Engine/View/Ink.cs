namespace Brisvale.Engine;

/// <summary>
/// A colour as a vertex carries it: one byte a part, with the alpha multiplied in.
/// With alpha 0 and a colour it only adds light, so glowing things need no blend mode of their own.
/// </summary>
public readonly struct Ink(byte r, byte g, byte b, byte a)
{
    public readonly byte R = r, G = g, B = b, A = a;

    public static readonly Ink White = new(255, 255, 255, 255);

    public bool IsWhite => (R & G & B & A) == 255;

    public Ink Glowing => new(R, G, B, 0);

    public static implicit operator Ink(Rgba c)
    {
        float a = Math.Clamp(c.A, 0, 1);
        return new Ink(Byte(c.R * a), Byte(c.G * a), Byte(c.B * a), Byte(a));
    }

    public static Ink operator *(Ink x, Ink y) => new(Times(x.R, y.R), Times(x.G, y.G), Times(x.B, y.B), Times(x.A, y.A));

    internal static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);

    // x * y / 255, rounded, without a division.
    static byte Times(int x, int y)
    {
        int product = x * y + 128;
        return (byte)((product + (product >> 8)) >> 8);
    }
}
