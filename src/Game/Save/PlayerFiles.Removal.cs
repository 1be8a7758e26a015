using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>
/// What "Remove my data" takes: the open town, and all files that the game knows. Where others wait, these keep the logins, the preferences and the
/// purchases that aren't of the one that goes.
/// </summary>
public static partial class PlayerFiles
{
    /// <summary>Names what was to be removed and can't be deleted, while that lies there.</summary>
    const string Removal = "removal";

    /// <summary>They hold what belongs to several towns.</summary>
    static readonly string[] Shared = ["vault.dat", "vault.key", "prefs.json", LocalStore.FileName[1..]];

    /// <summary>For good: this run writes none any more.</summary>
    /// <returns>The file that can't be deleted, or the folder if there are several; null when all are gone.</returns>
    public static string? Wipe()
    {
        // It is called again when the run ends.
        if (!Files.AreClosed) RemoveTown();
        Files.StopWriting();
        var disk = App.Current.Platform.Files;
        return Remove(disk, IsOfPlayer) switch
        {
            [] => null,
            [var only] => only,
            _ => disk.Persistent,
        };
    }

    /// <summary>Before a game begins: tries once more what <see cref="Wipe"/> couldn't delete. Gives a file with which no game may begin; else null.</summary>
    public static string? FinishRemoval(IFileStore disk)
    {
        if (Look(disk, Removal) is not { } list) return null;
        var names = Encoding.UTF8.GetString(list).Split('\n');
        // Another town may have taken the place since, under a name that was free.
        var stayed = Array.Find(Remove(disk, name => IsKnown(name) && Array.IndexOf(names, name) >= 0),
            path => Array.IndexOf(Needed, Path.GetFileName(path)) >= 0);
        // A picture keeps nobody from playing, and the next one will have the same name.
        if (stayed is null) TryDelete(disk, $"{disk.Persistent}/{Removal}");
        return stayed;
    }

    /// <summary>With its logins, and what the shared files have of it.</summary>
    static void RemoveTown()
    {
        var storage = GlobalStorageController.Instance.LocalStorage;
        var record = storage.GetLocalSaves();
        storage.BringUpToDate();
        var progress = record.progressData;
        string[] theirs = [GameServer.Instance.GetActualId, record.userData.facebookid ?? ""];
        // On a full disk they make room for what follows, which would else keep what is the player's.
        var (own, aside) = (Path.GetFileName(PathOf(progress.owner)), Aside + EndingOf(progress.owner) + "-");
        Remove(App.Current.Platform.Files, name => Files.NameBehind(name) is var behind && (behind is Record or StartRecord || behind == own
            || behind.StartsWith(aside, StringComparison.Ordinal) && int.TryParse(behind[aside.Length..^".json".Length], NumberStyles.None, CultureInfo.InvariantCulture, out _)));
        Vault.DeleteAllBut(Logins.Key, LocalStorage.FormerKey, ServerKeys.First);
        Logins.Forget(progress.town);
        var payer = MobileStorePaymentSystem.Payer(progress.owner);
        LocalStore.KeepOnly(purchase => MobileStorePaymentSystem.PayerOf(purchase) is not "" and var other && other != payer);
        // What is a town's or a person's names them; the rest is everybody's here.
        Prefs.KeepOnly(key => Prefs.Text(key) != payer && !key.Split('.', ' ').Any(word => word != "" && theirs.Contains(word)));
        Prefs.Save();
        Files.FinishWriting();
    }

    /// <returns>The paths of those that can't be deleted.</returns>
    static string[] Remove(IFileStore disk, Predicate<string> isMeant)
    {
        // Their backups still have what was the player's.
        var kept = TownsIn(disk).Count > 0 ? Shared : [];
        var stayed = Array.FindAll(disk.FilesIn(disk.Persistent),
            path => Path.GetFileName(path) is var name && isMeant(name) && Array.IndexOf(kept, name) < 0 && !TryDelete(disk, path));
        var mark = $"{disk.Persistent}/{Removal}";
        // A folder that takes no new file lets those in it be emptied, as a rule.
        if (stayed.Length > 0) Try(() => disk.Write(mark, Encoding.UTF8.GetBytes(string.Join('\n', Array.ConvertAll(stayed, path => Path.GetFileName(path))))));
        else TryDelete(disk, mark);
        return stayed;
    }

    /// <summary>What stays is emptied at least, so that the town can't come back.</summary>
    static bool TryDelete(IFileStore disk, string path)
    {
        if (Try(() => disk.Delete(path))) return true;
        Try(() => disk.Empty(path));
        return false;
    }
}
