namespace Brisvale.Game;

/// <summary>What an invitation brings, the same for both sides.</summary>
static class InviteReward
{
    const int Coins = 200;

    /// <summary>Grants, saves and shows it.</summary>
    /// <param name="hint">What is said to it.</param>
    /// <param name="friends">That for so many of them comes in one box.</param>
    public static void Give(string hint, int friends = 1) =>
        new Award(new CoinsReward(Coins * friends), new BoosterReward(BoosterType.Lightning, friends)) { Skin = Award.Giftbox, Hint = hint, AtOnce = true }.Give();
}
