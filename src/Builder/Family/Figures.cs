using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>What a player would miss.</summary>
readonly record struct Figures(int Level, int Quests, int Coins, int Boosters)
{
    public static Figures Of(SaveUserData record) => new(
        record.progressData.Match3Level,
        record.questData.CountDone(),
        record.progressData.Coins,
        record.progressData.Boosters.Sum());

    public override string ToString() => $"level {Level}, {Coins} coins, {Boosters} boosters";

    /// <summary>Such a state of a town may take the place of the other one unasked. The rest counts only where level or coins are the same.</summary>
    public bool AreAheadOf(Figures others) => Level > others.Level && Coins > others.Coins
        || Level >= others.Level && Quests >= others.Quests && Coins >= others.Coins && Boosters >= others.Boosters;
}
