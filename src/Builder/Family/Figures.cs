using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>What a player would miss.</summary>
readonly record struct Figures(int Level, int Quests, int Coins, int Boosters)
{
    public static Figures Of(SaveUserData record) => new(
        record.progressData.Match3Level,
        record.questData.quests.Count(static x => x.State == Quest.State.Complete),
        record.progressData.Coins,
        record.progressData.Boosters.Sum());

    public override string ToString() => $"level {Level}, {Coins} coins, {Boosters} boosters";

    /// <summary>Ahead in everything: such a town of the same player may take the place of the other one unasked.</summary>
    public bool AreAtLeast(Figures others) =>
        Level >= others.Level && Quests >= others.Quests && Coins >= others.Coins && Boosters >= others.Boosters;
}
