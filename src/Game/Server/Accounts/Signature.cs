using System.Security.Cryptography;
using System.Text;

namespace Brisvale.Game;

/// <summary>
/// A name, and behind it one byte of a hash of name and password: it refuses 255 of 256 wrong ones. From more of it, whoever copies the folder could
/// guess a password that may be that of somebody's mail. Earlier builds have noted the bare name.
/// </summary>
public static class Signature
{
    const char Mark = '\n';

    /// <param name="name">Players write theirs as they like.</param>
    /// <param name="password">None where nobody needs one.</param>
    public static string Of(string name, string password) =>
        password == "" ? name : $"{name}{Mark}{SHA256.HashData(Encoding.UTF8.GetBytes(WithoutCase(name) + Mark + password))[0]:x2}";

    public static string NameIn(string signature) => signature.Split(Mark)[0];

    /// <summary>One for all ways to write a name that a server takes for the same: only a Turkish keyboard begins "ışık" or "ibrahim" with the right letter.</summary>
    public static string WithoutCase(string signature) => NameIn(signature).ToUpperInvariant().Replace('İ', 'I').Replace('ı', 'I').Replace('ẞ', 'ß');

    public static bool HasPassword(string signature) => signature.Contains(Mark);

    /// <summary>The same name, whatever the password.</summary>
    public static bool IsSameName(string one, string other) => WithoutCase(one) == WithoutCase(other);

    /// <summary>Name and password count together. A bare name was noted for any password.</summary>
    /// <param name="signature">Of who has signed in.</param>
    /// <param name="noted">Beside a town.</param>
    public static bool Opens(string signature, string noted) => IsSameName(signature, noted) && (!HasPassword(noted) || signature[NameIn(signature).Length..] == noted[NameIn(noted).Length..]);
}
