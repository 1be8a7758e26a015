using System.Security.Cryptography;

namespace Brisvale.Engine;

/// <summary>Secrets such as login tokens, enciphered on the disk and never logged.</summary>
public static class Vault
{
    const int KeySize = 32;
    const int NonceSize = 12;
    const int TagSize = 16;

    static string File => Files.Persistent + "/vault.dat";

    static string KeyFile => Files.Persistent + "/vault.key";

    /// <summary>Read once in a run: what is set holds for its rest, whether the disk takes it or not.</summary>
    static Dictionary<string, string> Secrets => App.Current.Secrets ??= Read();

    public static string? Get(string key) => Secrets.GetValueOrDefault(key);

    public static void Set(string key, string secret)
    {
        Secrets[key] = secret;
        Write();
    }

    public static void Delete(string key)
    {
        if (Secrets.Remove(key)) Write();
    }

    public static void DeleteAllBut(params string[] keys)
    {
        foreach (var key in new List<string>(Secrets.Keys))
            if (Array.IndexOf(keys, key) < 0) Secrets.Remove(key);
        Write();
    }

    public static void DeleteAll()
    {
        Secrets.Clear();
        Write();
    }

    static Dictionary<string, string> Read() =>
        ReadKey() is { } key && Files.ReadGood(File, data => TextTable.Read(Decipher(data, key))) is { } secrets ? secrets : [];

    static byte[]? ReadKey() => Files.ReadGood(KeyFile, static data => data.Length == KeySize ? data : null);

    static void Write()
    {
        if (ReadKey() is not { } key)
        {
            key = RandomNumberGenerator.GetBytes(KeySize);
            Store(KeyFile, key);
        }

        Store(File, Encipher(TextTable.Write(Secrets), key));
        // The backup would keep a secret that was just deleted.
        Store(File, Encipher(TextTable.Write(Secrets), key));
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
