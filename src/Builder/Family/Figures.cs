using System.Globalization;
using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>What a player would miss.</summary>
readonly record struct Figures(int Level, int Coins, int Boosters)
{
    public static Figures Of(SaveUserData record) => new(record.progressData.Match3Level, record.progressData.Coins, record.progressData.Boosters.Sum());

    /// <summary>As the question shows them.</summary>
    public static Figures Read(Label level, Label coins) => new(int.Parse(level.Text), int.Parse(coins.Text, NumberStyles.AllowThousands, CultureInfo.InvariantCulture), 0);

    /// <summary>Nobody has to be asked.</summary>
    public bool AreAheadOf(Figures others) => Level > others.Level && Coins > others.Coins;

    /// <summary>Where only one of the two has grown, other things count, too, and the books don't know all of them.</summary>
    public bool MayBeAheadOf(Figures others) => AreAheadOf(others) || Level >= others.Level && Coins >= others.Coins && Boosters >= others.Boosters;

    public override string ToString() => $"level {Level}, {Coins} coins, {Boosters} boosters";
}
