using System.Globalization;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>A number over time, smooth through its keys. It never swings beyond them unless slopes are given.</summary>
public sealed class Curve : EngineObject
{
    const int Buckets = 32;

    readonly Key[] keys;

    // PERF: clips ask for a dozen keys many times a frame; this tells where to begin to look.
    readonly byte[]? starts;
    readonly float bucketsPerSecond;

    public Curve(params Key[] keys)
    {
        this.keys = keys;
        for (var i = 0; i < keys.Length; i++)
        {
            if (float.IsNaN(keys[i].In)) keys[i].In = Slope(i);
            if (float.IsNaN(keys[i].Out)) keys[i].Out = keys[i].In;
        }

        if (keys.Length is < 4 or > 255 || keys[^1].Time <= keys[0].Time) return;
        bucketsPerSecond = Buckets / (keys[^1].Time - keys[0].Time);
        starts = new byte[Buckets + 1];
        for (int i = 0, key = 0; i <= Buckets; i++)
        {
            while (key < keys.Length - 2 && keys[key + 1].Time <= keys[0].Time + (i - 1) / bucketsPerSecond) key++;
            starts[i] = (byte)key;
        }
    }

    public enum Outside
    {
        Hold,
        Loop,
        PingPong,
    }

    /// <summary>What holds before the first and after the last key.</summary>
    public Outside Wrap { get; set; }

    public ReadOnlySpan<Key> Keys => keys;

    /// <summary>Time of the last key.</summary>
    public float Length => keys.Length == 0 ? 0 : keys[^1].Time;

    public static Curve Of(Ease ease)
    {
        // Enough keys to follow every ease closely; the curve itself knows no formulas.
        const int steps = 48;
        var keys = new Key[steps + 1];
        for (var i = 0; i <= steps; i++) keys[i] = new Key(i / (float)steps, ease.At(i / (float)steps));
        return new Curve(keys) { Name = ease.ToString() };
    }

    /// <summary>Reads "0 0; 0.5 1.2; 1 1": time, value and, if given, the slopes into and out of the key; or the name of an ease.</summary>
    public static bool TryParse(ReadOnlySpan<char> text, out Curve curve)
    {
        curve = null!;
        if (text.Length > 0 && char.IsLetter(text[0]))
        {
            if (!Enum.TryParse(text, true, out Ease ease)) return false;
            curve = Of(ease);
            return true;
        }

        var keys = new List<Key>();
        foreach (var range in text.Split(';'))
        {
            if (text[range].IsWhiteSpace()) continue;
            if (!Key.TryParse(text[range], out var key) || keys.Count > 0 && key.Time < keys[^1].Time) return false;
            keys.Add(key);
        }

        if (keys.Count == 0) return false;
        curve = new Curve([.. keys]);
        return true;
    }

    internal static Curve Read(string file, XElement xml, ICollection<ContentError> errors)
    {
        var reader = new AssetXml(file, errors);
        var keys = xml.Attribute("keys");
        if (!TryParse(keys is null ? "" : keys.Value, out var curve))
        {
            reader.Report(xml, "a curve needs keys like \"0 0; 0.5 1.2; 1 1\"");
            curve = new Curve();
        }

        keys?.Remove();
        reader.Fill(curve, xml);
        return curve;
    }

    public float At(float t)
    {
        if (keys.Length == 0) return 0;
        if (Wrap != Outside.Hold) t = Fold(t);
        if (t <= keys[0].Time) return keys[0].Value;
        if (t >= keys[^1].Time) return keys[^1].Value;

        var i = starts is null ? 0 : starts[(int)((t - keys[0].Time) * bucketsPerSecond)];
        while (keys[i + 1].Time <= t) i++;
        return Between(keys[i], keys[i + 1], t);
    }

    float Fold(float t)
    {
        var length = Length - keys[0].Time;
        if (length <= 0) return t;
        var turn = (t - keys[0].Time) / length;
        var share = turn - MathF.Floor(turn);
        if (Wrap == Outside.PingPong && (int)MathF.Floor(turn) % 2 != 0) share = 1 - share;
        return keys[0].Time + share * length;
    }

    static float Between(in Key a, in Key b, float t)
    {
        var length = b.Time - a.Time;
        var x = (t - a.Time) / length;
        var rest = 1 - x;
        return a.Value * (1 + 2 * x) * rest * rest + b.Value * x * x * (3 - 2 * x)
            + length * x * rest * (a.Out * rest - b.In * x);
    }

    /// <summary>Flat at a peak, else between the slopes on both sides and nearer to the smaller one.</summary>
    float Slope(int i)
    {
        if (keys.Length < 2) return 0;
        if (i == 0) return Rise(0);
        if (i == keys.Length - 1) return Rise(i - 1);
        float before = Rise(i - 1), after = Rise(i);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }

    float Rise(int i)
    {
        var time = keys[i + 1].Time - keys[i].Time;
        return time <= 0 ? 0 : (keys[i + 1].Value - keys[i].Value) / time;
    }

    /// <summary>Slopes that aren't a number are worked out from the neighbours.</summary>
    public struct Key(float time, float value, float slopeIn = float.NaN, float slopeOut = float.NaN)
    {
        public float Time = time, Value = value, In = slopeIn, Out = slopeOut;

        internal static bool TryParse(ReadOnlySpan<char> text, out Key key)
        {
            key = default;
            Span<float> parts = [0, 0, float.NaN, float.NaN];
            var count = 0;
            foreach (var range in text.SplitAny(' ', ','))
            {
                if (text[range].Length == 0) continue;
                if (count == 4 || !float.TryParse(text[range], CultureInfo.InvariantCulture, out parts[count++])) return false;
            }

            key = new Key(parts[0], parts[1], parts[2], parts[3]);
            return count >= 2;
        }
    }
}
