using System.Security.Cryptography;
using System.Text;

namespace Brisvale.LocalServer;

public static class Secrets
{
    const int TokenLength = 64;
    const int PasswordRounds = 600_000;

    public static string NewToken() => RandomNumberGenerator.GetHexString(TokenLength, lowercase: true);

    public static bool LooksLikeToken(string text) => text.Length == TokenLength && text.All(char.IsAsciiHexDigitLower);

    /// <summary>Fifteen digits: players type it, and the game reads it as a number.</summary>
    public static string NewNumber() => RandomNumberGenerator.GetString("123456789", 1) + RandomNumberGenerator.GetString("0123456789", 14);

    /// <summary>What is stored of a token, so that the file logs nobody in.</summary>
    public static string Digest(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));

    /// <summary>
    /// What is stored of a session. Earlier servers had the plain digest for it, and players gave those sessions to their friends as codes: as logins,
    /// they aren't found any more.
    /// </summary>
    public static string DigestOfSession(string session) => Digest("session " + session);

    public static byte[] NewSalt() => RandomNumberGenerator.GetBytes(16);

    /// <summary>Slow on purpose: not inside a transaction.</summary>
    public static byte[] HashPassword(string password, byte[] salt) => Rfc2898DeriveBytes.Pbkdf2(password, salt, PasswordRounds, HashAlgorithmName.SHA256, 32);
}
