namespace Brisvale.Game;

/// <summary>Draws in proportion to weights.</summary>
public static class RandFuncs
{
    public static int RndRange(int last) => Rand.Int(0, last);

    public static float Sum(IReadOnlyList<float> weights)
    {
        var sum = 0f;
        for (var i = 0; i < weights.Count; i++) sum += weights[i];
        return sum;
    }

    /// <summary>An index; the last one when all weights are 0, −1 when there are none.</summary>
    public static int Sample(IReadOnlyList<float> weights)
    {
        var v = Rand.Unit() * Sum(weights);
        for (var i = 0; i < weights.Count; i++)
        {
            if (v < weights[i]) return i;
            v -= weights[i];
        }

        return weights.Count - 1;
    }
}
