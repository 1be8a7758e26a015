using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// Drop rates that follow how hard the game shall be for this player: every other colour drops more often,
/// and which ones changes with each move.
/// </summary>
public sealed partial class DodController : TallowSingleton<DodController>
{
    const int Rounds = 5;

    /// <summary>By moves left modulo 5: the weights of the six colours.</summary>
    readonly float[]?[] dropLists = new float[]?[Rounds];

    public bool HasLists => dropLists[0] is not null;

    public float[] GetDropList(int movesLeft) => dropLists[movesLeft % Rounds]!;
}
