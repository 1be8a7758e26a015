namespace Brisvale.Game;

public sealed class InviteClaimRewardResponse : GameServerResponse<InviteClaimRewardData>;

public sealed class InviteClaimRewardData
{
    public const int NoSuchCode = 10001;

    /// <summary>The owner of the code has entered this player's code.</summary>
    public const int AlreadyInvitedByMe = 10002;

    /// <summary>Any but the two above means that the reward is the player's.</summary>
    public int code;
}
