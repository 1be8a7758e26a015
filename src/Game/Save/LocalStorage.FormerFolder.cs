using System.IO;
using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>
/// A folder from before towns had owners is brought up to date once: they waited under names of their own, one could be the computer's, and beside the
/// logins stood who had signed in. If the game ends in the middle, or the disk doesn't take it, all that begins anew.
/// </summary>
public sealed partial class LocalStorage
{
    /// <summary>
    /// In the vault until all is done: the logins as they were, whose town was the computer's, and the open one with its owner. The next login that is
    /// kept forgets the people, and the next save the rest.
    /// </summary>
    public const string FormerKey = "former";

    const string People = "people", FormerHost = "data-host.json";

    /// <summary>What keeps the towns that wait here from getting their owners; null when they have them.</summary>
    Exception? obstacle;

    static bool IsFormerTown(string name) => name.Length == "town-0123456789abcdef.json".Length && name.StartsWith("town-", StringComparison.Ordinal)
        && name[5..21].All(char.IsAsciiHexDigitLower);

    /// <summary>At the start, and whenever another town is looked for: the disk may take it by then.</summary>
    public void BringUpToDate()
    {
        try
        {
            if (FindFormer() is { } former) GiveOwners(former);
            obstacle = null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the towns here get their owners later: {e.Message}");
            obstacle = e;
        }
    }

    static JsonTree? FindFormer()
    {
        if (Vault.Get(FormerKey) is { } known) return JsonTree.Parse(known);
        if (Vault.Get(Logins.Key) is not { } secret || !secret.Contains($"\"{People}\"") || JsonTree.Parse(secret) is not { } former) return null;
        var ((phrase, vector), host) = (BuildCipher(), "");
        var open = Files.ReadGood(SavePath, ReadWithHost, out _, orElse: () => Files.ReadGood(StartPath, ReadWithHost));
        if (open?.progressData is { owner: "" } progress)
        {
            var login = JsonTree.Parse(Vault.Get("social"));
            progress.owner = login?["server"]?.Text is { Length: > 0 } && login["name"]?.Text is { Length: > 0 } name ? name : host != "" ? NameOf(open, former) : "";
        }

        Vault.Set(FormerKey, former.Add("host", host).Add("open", JsonTree.Parse(Json.Write(new SaveUserData { progressData = open?.progressData ?? new() }))).ToString());
        return former;

        SaveUserData? ReadWithHost(byte[] data)
        {
            var text = Files.TextOf(StringCipher.Decrypt(Convert.FromBase64String(Encoding.UTF8.GetString(data)), phrase, vector));
            host = JsonTree.Parse(text)?["progressData"]?["host"]?.Text ?? "";
            return SaveUserData.Parse(text);
        }
    }

    void GiveOwners(JsonTree former)
    {
        if ((CachedUserProgress is null ? ReadOpen(out _) : GetSavedCopy()) is { } open) Put(SavePath, open);
        var (disk, before) = (App.Current.Platform.Files, OpenIn(former));
        var names = disk.FilesIn(disk.Persistent).Select(static path => Files.NameBehind(Path.GetFileName(path))).Where(static name => name == FormerHost || IsFormerTown(name));
        foreach (var name in names.Distinct().ToList())
        {
            var path = $"{Files.Persistent}/{name}";
            if (ReadTown(path) is { } town)
            {
                var owner = name == FormerHost || town.progressData.town == former["host"]?.Text ? "" : NameOf(town, former);
                if (before.owner != "" || !before.Contains(town.progressData)) Keep(GiveTo(owner, town, former));
                // The computer's goes on from it, and its owner would find less than they have played.
                else if (owner != "") PutAside(town);
            }

            PlayerFiles.Try(() => Files.Delete(path));
        }

        // Written anew, they have no people any more.
        Logins.Forget(town: "");
        Files.Delete(StartPath);
        Vault.Delete(FormerKey);
    }

    /// <summary>The open town has its owner even while the disk doesn't take that.</summary>
    static SaveUserData GiveToOwner(SaveUserData town) =>
        town.progressData.owner == "" && Vault.Get(FormerKey) is { } known && JsonTree.Parse(known) is { } former && OpenIn(former) is var open && open.town == town.progressData.town
            ? GiveTo(open.owner, town, former) : town;

    static ProgressData OpenIn(JsonTree former) => Json.Read<SaveUserData>(former["open"]?.ToString() ?? "{}").progressData;

    static SaveUserData GiveTo(string owner, SaveUserData town, JsonTree former)
    {
        town.progressData.owner = owner;
        if (owner != "" || NameOf(town, former) == "") return town;
        // Somebody has left it here, and its account stays theirs.
        var time = town.progressData.earned.time;
        town.progressData.BecomeNewTown();
        town.progressData.earned.time = time;
        // Without a history it would count as one that was fetched from where it was put aside.
        town.NoteSave();
        return town;
    }

    static string NameOf(SaveUserData town, JsonTree former) => former["logins"]?.Items.Where(x => x["town"]?.Text == town.progressData.town)
        .Select(static x => x[People]?.Items.ElementAtOrDefault(1)?.Text.Split('\n')[0]).LastOrDefault(static name => !string.IsNullOrEmpty(name)) ?? town.userData.facebookName ?? "";
}
