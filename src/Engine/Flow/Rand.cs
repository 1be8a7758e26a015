namespace Brisvale.Engine;

/// <summary>Chance for the rules of the game. What only eye and ear meet draws from Looks.</summary>
public static class Rand
{
    public static RandSource Looks => App.Current.Looks;

    public static int Seed
    {
        get => Rules.Seed;
        set => Rules.Seed = value;
    }

    static RandSource Rules => App.Current.Rules;

    /// <summary>From 0 to 1, both possible.</summary>
    public static float Unit() => Rules.Unit();

    /// <summary>From a to b, both possible.</summary>
    public static float Between(float a, float b) => Rules.Between(a, b);

    /// <summary>From min to end, never end itself; min when end isn't above it.</summary>
    public static int Int(int min, int end) => Rules.Int(min, end);

    public static Vector3 InSphere(float r) => Rules.InSphere(r);

    /// <summary>Any order is as likely as any other.</summary>
    public static void Shuffle<T>(IList<T> items) => Rules.Shuffle(items);
}

public sealed class RandSource
{
    int seed;
    ulong state;

    public RandSource(int seed) => Seed = seed;

    /// <summary>Setting it begins the row of numbers anew.</summary>
    public int Seed
    {
        get => seed;
        set
        {
            seed = value;
            state = (ulong)(uint)value;
        }
    }

    public float Unit() => (Next() >> 40) / (float)0xFFFFFF;

    public float Between(float a, float b) => a + (b - a) * Unit();

    public int Int(int min, int end) =>
        end <= min ? min : (int)(min + (long)((Next() >> 32) * (ulong)((long)end - min) >> 32));

    public Vector3 InSphere(float r)
    {
        Vector3 v;
        do
        {
            v = new Vector3(Between(-1, 1), Between(-1, 1), Between(-1, 1));
        }
        while (v.LengthSquared() > 1);
        return v * r;
    }

    public void Shuffle<T>(IList<T> items)
    {
        for (var last = items.Count - 1; last > 0; last--)
        {
            var other = Int(0, last + 1);
            (items[last], items[other]) = (items[other], items[last]);
        }
    }

    /// <summary>SplitMix64: small, and good enough for a game.</summary>
    ulong Next()
    {
        var z = state += 0x9E3779B97F4A7C15;
        z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
        z = (z ^ z >> 27) * 0x94D049BB133111EB;
        return z ^ z >> 31;
    }
}
