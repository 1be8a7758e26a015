using System.Security.Cryptography;
using System.Text;

namespace Brisvale.Game;

/// <summary>AES-256 as the save has it, with a key from a pass phrase, and the digest that signs requests.</summary>
public static class StringCipher
{
    const int KeySize = 32;

    /// <summary>The same for every player and build.</summary>
    public static string initVector => ResourceManager.GetGeneralSettings().initVector;

    /// <summary>As Base64.</summary>
    public static string Encrypt(string plainText, string passPhrase) =>
        Convert.ToBase64String(EncryptToBytes(Encoding.UTF8.GetBytes(plainText), passPhrase, initVector));

    public static string Decrypt(string cipherText, string passPhrase) =>
        Encoding.UTF8.GetString(Decrypt(Convert.FromBase64String(cipherText), passPhrase, initVector));

    /// <summary>Needs no settings, so it may run on any thread.</summary>
    public static byte[] EncryptToBytes(byte[] plain, string passPhrase, string vector)
    {
        using var aes = Cipher(passPhrase);
        return aes.EncryptCbc(plain, Encoding.ASCII.GetBytes(vector));
    }

    public static byte[] Decrypt(byte[] data, string passPhrase, string vector)
    {
        using var aes = Cipher(passPhrase);
        return aes.DecryptCbc(data, Encoding.ASCII.GetBytes(vector));
    }

    /// <summary>HMAC-SHA1 as Base64.</summary>
    public static string ComputeHmac(byte[] input, byte[] key) => Convert.ToBase64String(HMACSHA1.HashData(key, input));

    static Aes Cipher(string passPhrase)
    {
        var aes = Aes.Create();
        aes.Key = Key(passPhrase);
        return aes;
    }

    /// <summary>PBKDF1 with SHA-1, 100 rounds and no salt, continued past the first hash.</summary>
    static byte[] Key(string passPhrase)
    {
        const int rounds = 100;
        var hash = SHA1.HashData(Encoding.UTF8.GetBytes(passPhrase));
        for (var i = 2; i < rounds; i++) hash = SHA1.HashData(hash);
        byte[] key = [.. SHA1.HashData(hash), .. SHA1.HashData([(byte)'1', .. hash])];
        return key[..KeySize];
    }
}
