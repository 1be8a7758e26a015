namespace Brisvale.Game;

/// <summary>The player's social identity at one moment.</summary>
public sealed class UserAccountData(SocialLogin? social)
{
    public string? FBUserId => social?.UserId;

    public string? FBToken => social?.Token;

    /// <summary>A new token for the same person is no change.</summary>
    public bool IsChanged(UserAccountData other) => FBUserId != other.FBUserId;
}
