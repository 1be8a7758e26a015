using System.IO;
using System.Linq;
using System.Text;

namespace Brisvale.Game;

/// <summary>
/// What "Remove my data" takes: all files that the game knows. Where somebody else's town waits on the device, these keep what is theirs: the
/// logins, the preferences and the purchases.
/// </summary>
public static partial class PlayerFiles
{
    /// <summary>Names what was to be removed and can't be deleted, while that lies there.</summary>
    const string Removal = "removal";

    /// <summary>They hold what belongs to several players.</summary>
    static readonly string[] Shared = ["vault.dat", "vault.key", "prefs.json", LocalStore.FileName[1..]];

    /// <summary>The settings of the device.</summary>
    static readonly string[] Settings =
        [Constants.KEYSTASH_MUTE_MUSIC, Constants.KEYSTASH_MUTE_SOUND, Constants.PushDisableKey, Language.LastLanguage, UISnowTrigger.key, UIAcceptTermsPopup.DueKey];

    /// <summary>For good: this run writes none any more.</summary>
    /// <returns>The file that can't be deleted, or the folder if there are several; null when all are gone.</returns>
    public static string? Wipe()
    {
        // It is called again when the run ends.
        if (!Files.AreClosed) LeaveToOthers();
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
        var stayed = Array.Find(Remove(disk, name => IsOfPlayer(name) && Array.IndexOf(names, name) >= 0),
            path => Array.IndexOf(Needed, Path.GetFileName(path)) >= 0);
        // A picture keeps nobody from playing, and the next one will have the same name.
        if (stayed is null) TryDelete(disk, $"{disk.Persistent}/{Removal}");
        return stayed;
    }

    /// <summary>That file with its backup and what was put aside, as far as the disk lets it.</summary>
    public static void Erase(string file)
    {
        var disk = App.Current.Platform.Files;
        foreach (var path in disk.FilesIn(disk.Persistent))
            if (Files.NameBehind(Path.GetFileName(path)) == file) TryDelete(disk, path);
    }

    /// <summary>The shared files lose what is the player's.</summary>
    static void LeaveToOthers()
    {
        var (account, person) = (GameServer.Instance.GetActualId, FacebookActions.GetUserId());
        var others = GlobalStorageController.Instance.LocalStorage.LeaveTowns();
        // On a full disk they make room for what follows, which would else keep what is the player's.
        Erase(Record);
        Erase(StartRecord);
        Vault.DeleteAllBut(Logins.Key, ServerKeys.First);
        LocalStore.KeepOnly(purchase => others.Contains(MobileStorePaymentSystem.PayerOf(purchase)));
        Prefs.KeepOnly(key => Array.IndexOf(Settings, key) >= 0
            || MobileStorePaymentSystem.IsPayer(key) && others.Contains(Prefs.Text(key))
            || AccountPrefs.IsOfAnother(key, account, person));
        Prefs.Save();
        Files.FinishWriting();
    }

    /// <returns>The paths of those that can't be deleted.</returns>
    static string[] Remove(IFileStore disk, Predicate<string> isMeant)
    {
        // Their backups still have what was the player's.
        var kept = disk.Has($"{disk.Persistent}/{HostRecord}") || TownsIn(disk).Any() ? Shared : [];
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
