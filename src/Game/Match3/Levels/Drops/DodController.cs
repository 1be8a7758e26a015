using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// Drop rates that follow how much help the player needs: the more, the more often every other colour drops, and so
/// the more matches there are. Which ones changes with each move.
/// </summary>
public sealed partial class DodController : TallowSingleton<DodController>
{
    /// <summary>Where the drop lists come from. Without lists, the level's own weights hold.</summary>
    public enum DodType
    {
        None = 0,
        DefaultFromdrbXML = 1,

        /// <summary>From how much help the player needs.</summary>
        NPPModel = 2,
        LocalTest = 3,
    }

    /// <summary>From here on the rates help no more.</summary>
    public const float P2 = 60;

    const int Rounds = 5;
    const float DefaultP = 20;

    /// <summary>Up to this level everybody gets the same help.</summary>
    const int LastEasyLevel = 10;

    /// <summary>By moves left modulo 5: the weights of the six colours.</summary>
    readonly float[]?[] currentDropLists = new float[]?[Rounds];

    /// <summary>How much help the player gets in this level: lost ones raise it, wins and boosters lower it.</summary>
    public float currentP { get; private set; } = DefaultP;

    // The weights of every other colour, and of those between.

    public float HigherRateNum { get; private set; } = 100;

    public float LowerRateNum { get; private set; } = 100;

    public bool HasLists => currentDropLists[0] is not null;

    public float[] GetDropList(int movesLeft) => currentDropLists[movesLeft % Rounds] ?? currentDropLists[0]!;

    /// <summary>Asks how much help the player needs in a new level, and spreads the rates over its colours.</summary>
    /// <param name="colors">In the order of the level file.</param>
    public void InitRoundPhaseDropList(IReadOnlyList<int> colors)
    {
        CountMovesFrom(SessionAssistant.MovesCount);
        DroplistSwitcher(DodType.NPPModel, colors);
    }

    /// <summary>Builds the lists anew, in that way.</summary>
    public void DroplistSwitcher(DodType dodType, IReadOnlyList<int> colors)
    {
        Array.Clear(currentDropLists);
        if (dodType == DodType.NPPModel) SpreadRates(colors);
        else if (dodType == DodType.DefaultFromdrbXML) TakeWrittenRates();
    }

    void TakeWrittenRates()
    {
        foreach (var (round, rates) in LevelLoadController.DropRateListFromXML)
        {
            if (round is < 0 or >= Rounds) continue;
            var list = currentDropLists[round] = new float[DynChipsetForRound.Colors];
            foreach (var rate in rates)
                if (rate.num is >= 0 and < DynChipsetForRound.Colors)
                    list[rate.num] = rate.weight;
        }

        if (!HasLists) Log.Error("there are no written drop rates for round 0", this);
    }

    void SpreadRates(IReadOnlyList<int> colors)
    {
        CalculateHigerLowerRate();
        var first = new float[DynChipsetForRound.Colors];
        for (var i = 0; i < colors.Count; i++) first[colors[i]] = i % 2 == 0 ? HigherRateNum : LowerRateNum;

        var present = Array.FindAll(first, x => x > 0);
        for (var round = 0; round < Rounds; round++)
        {
            var list = currentDropLists[round] = new float[first.Length];
            for (int color = 0, i = 0; color < list.Length; color++)
                if (first[color] > 0)
                    list[color] = present[(round + i++) % present.Length];
        }
    }

    void CalculateHigerLowerRate()
    {
        currentP = FindP();
        var share = MathF.Min(currentP, P2) / P2;
        HigherRateNum = 100 + 50 * share;
        LowerRateNum = 100 - 75 * share;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        SessionAssistant.OnMovesCountWasChanged -= OnMoveSpent;
        Array.Clear(currentDropLists);
    }

    /// <summary>On a level that wasn't won yet, it also changes the size of the energy bottle.</summary>
    static float FindP()
    {
        var game = GameController.Instance;
        if (game == null || ResourceManager.GetGeneralSettings().EnableLevelDODTest) return DefaultP;
        var progress = game.GetProgress();
        if (progress.Match3Level < progress.MaxMatch3Level) return DefaultP;
        var p = game.GetCurrentP();
        if (SessionAssistant.logic is { } logic)
            logic.AddRainBowMax(p < 0 ? MathF.Ceiling(-p / P2) * 2 : p > P2 ? (p - P2) / -5 : 0);
        return progress.Match3Level <= LastEasyLevel ? DefaultP : MathF.Max(p, 0);
    }
}
