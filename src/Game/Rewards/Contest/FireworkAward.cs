using Gifts;

namespace Brisvale.Game;

/// <summary>From the lowest to the highest.</summary>
public enum EM_Division
{
    C = 0,
    B = 1,
    A = 2,
}

/// <summary>The gifts for some ranks of one division.</summary>
public sealed class FireworkAward
{
    public EM_Division division;
    [Within(1, 100_000)] public int minRank;
    [Within(1, 100_000)] public int maxRank;
    public GiftNode[] listAward = [];

    public bool Condition(EM_Division div, int rank) => div == division && minRank <= rank && rank <= maxRank;
}
