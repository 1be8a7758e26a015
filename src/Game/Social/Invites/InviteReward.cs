namespace Brisvale.Game;

/// <summary>What an invitation brings, the same for both sides.</summary>
static class InviteReward
{
    const int Coins = 200;

    /// <summary>Grants, saves and shows it.</summary>
    public static void Give(string hint) =>
        new Award(new CoinsReward(Coins), new BoosterReward(BoosterType.Lightning, 1)) { Skin = Award.Giftbox, Hint = hint, AtOnce = true }.Give();
}
