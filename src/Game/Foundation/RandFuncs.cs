using System.Linq;

namespace Brisvale.Game;

/// <summary>Draws in proportion to weights.</summary>
public static class RandFuncs
{
    /// <summary>From 0 to 1.</summary>
    public static float Rnd() => Rand.Unit();

    /// <summary>Never <paramref name="last"/> itself.</summary>
    public static int RndRange(int first, int last) => Rand.Int(first, last);

    public static int RndRange(int last) => RndRange(0, last);

    /// <summary>0, 1, and so on, up to one below <paramref name="num"/>.</summary>
    public static int[] Indices(int num) => [.. Enumerable.Range(0, num)];

    public static void Shuffle(int[] ints) => Rand.Shuffle(ints);

    /// <summary>So many different numbers below <paramref name="maxNum"/>, rising.</summary>
    public static int[] SampleRemove(int maxNum, int numSamples)
    {
        var found = new int[numSamples];
        for (int need = numSamples, left = maxNum; need > 0 && left > 0; left--)
            if (Rand.Int(0, left) < need)
                found[--need] = left - 1;
        return found;
    }

    public static string Dump<T>(IReadOnlyList<T> numbers) => numbers.Count == 0 ? "<Empty>" : string.Join(", ", numbers);

    public static float Sum(IReadOnlyList<float> weights)
    {
        var sum = 0f;
        for (var i = 0; i < weights.Count; i++) sum += weights[i];
        return sum;
    }

    /// <summary>An index; the last one when all weights are 0, −1 when there are none.</summary>
    public static int Sample(IReadOnlyList<float> weights) => Sample(weights, Sum(weights));

    /// <summary>What the weights lack of the total goes to the last one.</summary>
    public static int Sample(IReadOnlyList<float> weights, float total)
    {
        var v = Rnd() * total;
        for (var i = 0; i < weights.Count; i++)
        {
            if (v < weights[i]) return i;
            v -= weights[i];
        }

        return weights.Count - 1;
    }
}
