using Brisvale.Game;

namespace Match3Engine;

/// <summary>Draws other kinds by their chance, and colours by the drop list that belongs to the moves left.</summary>
public sealed class DynChipsetForRound : IChipset
{
    public const int Colors = 6;

    const int MostMoves = 200;

    /// <summary>The level's own weights; used before the first move and after the last goal.</summary>
    readonly float[] colorWeights = new float[Colors];

    /// <summary>The rarest first.</summary>
    readonly List<ChipsetItem> _extraChips = [];

    public void AddChip(int color, int weight) => colorWeights[color] = weight;

    /// <param name="num">Kind of chip.</param>
    /// <param name="chance">In percent.</param>
    public void AddExtraChip(int num, int chance)
    {
        RemoveExtra(num);
        var at = _extraChips.FindIndex(x => x.Chance > chance);
        _extraChips.Insert(at < 0 ? _extraChips.Count : at, new ChipsetItem(num, chance));
    }

    public void RemoveChip(int num)
    {
        if (IsColor(num)) colorWeights[num] = 0;
        else RemoveExtra(num);
    }

    public bool HasChip(int num)
    {
        foreach (var extra in _extraChips)
            if (extra.Num == num)
                return true;
        return IsColor(num);
    }

    public int GetRandomChipId()
    {
        var v = Rand.Unit();
        var border = 0f;
        foreach (var extra in _extraChips)
        {
            border += extra.Chance / 100f;
            if (v <= border) return extra.Num;
        }

        return GetRandomSimpleChipId();
    }

    public int GetRandomSimpleChipId()
    {
        var weights = Weights();
        return RandFuncs.Sum(weights) > 0 ? RandFuncs.Sample(weights) : RandFuncs.RndRange(Colors);
    }

    float[] Weights()
    {
        var rates = DodController.Instance;
        if (rates == null || !rates.HasLists || !SessionAssistant.main.enableUserMoveRound) return colorWeights;
        var moves = Math.Max(0, SessionAssistant.MovesCount);
        // A timed level has moves beyond any limit. Its lists take turns too, or the same colours would stay rare all through it.
        return rates.GetDropList(SessionAssistant.logic is { IsTimerSession: true } ? moves : Math.Min(moves, MostMoves));
    }

    bool IsColor(int num) => num is >= 0 and < Colors && colorWeights[num] > 0;

    void RemoveExtra(int num) => _extraChips.RemoveAll(x => x.Num == num);

    readonly record struct ChipsetItem(int Num, int Chance);
}
