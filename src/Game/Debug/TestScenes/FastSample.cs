namespace Brisvale.Game;

/// <summary>
/// Draws an index in proportion to its weight, in the same time however many there are. Each index has a column of the mean's
/// height; what its own weight leaves free belongs to a heavier one, its alias.
/// </summary>
public sealed class FastSample
{
    /// <summary>How much of each column is its own.</summary>
    readonly float[] distro;

    readonly int[] aliases;
    readonly float mean;

    public FastSample(float[] initDistro)
    {
        distro = [.. initDistro];
        aliases = new int[distro.Length];
        mean = RandFuncs.Sum(distro) / distro.Length;

        // The light ones from the front, the heavy ones from the back.
        var order = new int[distro.Length];
        var (light, tall) = (0, distro.Length);
        for (var i = 0; i < distro.Length; i++) order[distro[i] < mean ? light++ : --tall] = aliases[i] = i;

        for (var place = 0; place < tall && tall < order.Length; place++)
        {
            var (small, big) = (order[place], order[tall]);
            distro[big] -= mean - distro[small];
            aliases[small] = big;
            if (distro[big] < mean) tall++;
        }
    }

    public int Next()
    {
        var r = Rand.Unit() * distro.Length;
        var column = Math.Min((int)r, distro.Length - 1);
        return mean * (r - column) < distro[column] ? column : aliases[column];
    }
}
