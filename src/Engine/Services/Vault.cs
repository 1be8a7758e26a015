using System.Security.Cryptography;

namespace Brisvale.Engine;

/// <summary>Secrets such as login tokens, enciphered on the disk and never logged.</summary>
public static class Vault
{
    const int NonceSize = 12;
    const int TagSize = 16;

    static string File => Files.Persistent + "/vault.dat";

    static string KeyFile => Files.Persistent + "/vault.key";

    public static string? Get(string key) => Read().GetValueOrDefault(key);

    public static void Set(string key, string secret)
    {
        var secrets = Read();
        secrets[key] = secret;
        Write(secrets);
    }

    public static void Delete(string key)
    {
        var secrets = Read();
        if (secrets.Remove(key)) Write(secrets);
    }

    static Dictionary<string, string> Read() =>
        Files.ReadGood(KeyFile) is { Length: 32 } key && Files.ReadGood(File, data => TextTable.Read(Decipher(data, key))) is { } secrets
            ? secrets
            : [];

    static void Write(Dictionary<string, string> secrets)
    {
        if (Files.ReadGood(KeyFile) is not { Length: 32 } key)
        {
            key = RandomNumberGenerator.GetBytes(32);
            Store(KeyFile, key);
        }

        Store(File, Encipher(TextTable.Write(secrets), key));
        // The backup would keep a secret that was just deleted.
        Store(File, Encipher(TextTable.Write(secrets), key));
    }

    /// <summary>Off the frame: a login's answer comes in the middle of one.</summary>
    static void Store(string path, byte[] data) => Files.ReplaceLater(path, () => data, error =>
    {
        if (error is not null) Log.Error($"a secret wasn't stored: {error.Message}");
    });

    static byte[] Encipher(byte[] plain, byte[] key)
    {
        var data = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(data.AsSpan(0, NonceSize));
        using var aes = new AesGcm(key, TagSize);
        aes.Encrypt(data.AsSpan(0, NonceSize), plain, data.AsSpan(NonceSize + TagSize), data.AsSpan(NonceSize, TagSize));
        return data;
    }

    static byte[] Decipher(byte[] data, byte[] key)
    {
        if (data.Length < NonceSize + TagSize) throw new CryptographicException("too short");
        var plain = new byte[data.Length - NonceSize - TagSize];
        using var aes = new AesGcm(key, TagSize);
        aes.Decrypt(data.AsSpan(0, NonceSize), data.AsSpan(NonceSize + TagSize), data.AsSpan(NonceSize, TagSize), plain);
        return plain;
    }
}
