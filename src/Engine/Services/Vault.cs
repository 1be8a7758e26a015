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

    static Dictionary<string, string> Read()
    {
        var key = App.Current.VaultKey = Files.ReadGood(KeyFile, static data => data.Length == KeySize ? data : null);
        return key is not null && Files.ReadGood(File, data => TextTable.Read(Decipher(data, key))) is { } secrets ? secrets : [];
    }

    /// <summary>Off the frame, with the look at the key: a login's answer comes in the middle of one, and reading there waits for all files under way.</summary>
    static void Write()
    {
        var (keyFile, disk, queue, plain) = (KeyFile, App.Current.Platform.Files, App.Current.FileQueue, TextTable.Write(Secrets));
        var known = App.Current.VaultKey ?? RandomNumberGenerator.GetBytes(KeySize);
        Store();
        // The backup would keep a secret that was just deleted.
        Store();

        void Store() => Files.ReplaceLater(File, () => Encipher(plain, FindKey()), static error =>
        {
            if (error is not null) Log.Error($"a secret wasn't stored: {error.Message}");
        });

        // A full disk may never have taken the one that was made, and somebody may have put another folder in place of this one.
        byte[] FindKey()
        {
            if (disk.Read(keyFile) is { Length: KeySize } key) return key;
            Files.Replace(disk, queue, keyFile, known);
            return known;
        }
    }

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
