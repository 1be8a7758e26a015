/*
 * Finds the active account anew on every call, so a token and a user id read separately may come
 * from different ones.
 */
namespace Brisvale.Game;

/// <summary>Picks the best identity that the player has now.</summary>
public static class UserAccountController
{
    /// <summary>
    /// Earlier entries win, and one has to be active: the lookup's result is used without a null
    /// check.
    /// </summary>
    static readonly UserAccount[] _accounts = [new FacebookUserAccount(), new SocialServicesUserAccount(), new DefaultUserAccount()];

    public static UserAccount GetActualAccount() => Array.Find(_accounts, account => account.IsActive())!;

    public static string GetActualUserToken() => GetActualAccount().GetToken();

    public static string GetActualUserId() => GetActualAccount().GetUserId();

    public static string GetServerAuthType() => GetActualAccount().GetServerAuthType();
}
