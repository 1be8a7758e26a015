using System.IO;
using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>
/// A folder from before towns had owners is brought up to date once: they waited under names of their own, one could be the computer's, and beside the
/// logins stood who had signed in. If the game ends in the middle, all that begins anew.
/// </summary>
public sealed partial class LocalStorage
{
    const string People = "people", FormerHost = "data-host.json";

    static bool IsFormerTown(string name) => name.Length == "town-0123456789abcdef.json".Length && name.StartsWith("town-", StringComparison.Ordinal)
        && name[5..21].All(char.IsAsciiHexDigitLower);

    void BringUpToDate()
    {
        if (Vault.Get(Logins.Key) is not { } secret || !secret.Contains($"\"{People}\"") || JsonTree.Parse(secret)?["logins"] is not { } logins) return;
        try
        {
            GiveOwners(logins);
        }
        catch (IOException e)
        {
            Log.Warning($"the towns here get their owners at the next start: {e.Message}");
        }
    }

    void GiveOwners(JsonTree logins)
    {
        var (disk, host) = (App.Current.Platform.Files, "");
        var open = Files.ReadGood(SavePath, data => ReadWithHost(data, ref host));
        if (open is not null)
        {
            var login = JsonTree.Parse(Vault.Get("social"));
            GiveTo(login?["server"]?.Text is { Length: > 0 } && login["name"]?.Text is { Length: > 0 } name ? name : host != "" ? NameOf(open) : "", open);
        }

        var former = disk.FilesIn(disk.Persistent).Select(static path => Files.NameBehind(Path.GetFileName(path))).Where(static name => name == FormerHost || IsFormerTown(name)).Distinct().ToList();
        foreach (var name in former)
        {
            if (ReadTown($"{Files.Persistent}/{name}") is not { } town) continue;
            GiveTo(name == FormerHost || town.progressData.town == host ? "" : NameOf(town), town);
            Keep(town);
        }

        if (open is not null) Put(SavePath, open);
        // Written anew, they have no people any more.
        Logins.Forget(town: "");
        Files.Delete(StartPath);
        former.ForEach(static name => Files.Delete($"{Files.Persistent}/{name}"));

        void GiveTo(string owner, SaveUserData town)
        {
            town.progressData.owner = owner;
            // Somebody has left it here, and its account stays theirs.
            if (owner == "" && NameOf(town) != "") town.progressData.BecomeNewTown();
        }

        string NameOf(SaveUserData town) => logins.Items.Where(x => x["town"]?.Text == town.progressData.town)
            .Select(static x => x[People]?.Items.ElementAtOrDefault(1)?.Text.Split('\n')[0]).LastOrDefault(static name => !string.IsNullOrEmpty(name)) ?? town.userData.facebookName ?? "";
    }

    static SaveUserData? ReadWithHost(byte[] data, ref string host)
    {
        var (phrase, vector) = BuildCipher();
        var text = Files.TextOf(StringCipher.Decrypt(Convert.FromBase64String(Encoding.UTF8.GetString(data)), phrase, vector));
        host = JsonTree.Parse(text)?["progressData"]?["host"]?.Text ?? "";
        return SaveUserData.Parse(text);
    }
}
