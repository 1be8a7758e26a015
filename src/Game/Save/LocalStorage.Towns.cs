using System.IO;
using System.Linq;

namespace Brisvale.Game;

/// <summary>The towns that wait on this device while another one is played, each in a file of its own.</summary>
public sealed partial class LocalStorage
{
    static string HostPath => $"{Files.Persistent}/{PlayerFiles.HostRecord}";

    /// <summary>Somebody has signed in with a town of theirs, and the one from before waits.</summary>
    public bool IsVisited => FindLocalSaves()?.progressData.host is { Length: > 0 } host && Files.Has(PlayerFiles.PathOfTown(host));

    /// <summary>The town that gives the place back to whom the device belongs; none when nobody visits.</summary>
    public SaveUserData? FindHost() => IsVisited ? FindTown(GetLocalSaves().progressData.host) : null;

    /// <summary>That town waits here, and what was played in it isn't part of the present one.</summary>
    public bool IsWaiting(string town) => GetLocalSaves().progressData is var present && town != present.town
        && FindTown(town) is { } other && !present.Contains(other.progressData);

    /// <summary>As it was when it left; none for one that never did.</summary>
    public SaveUserData? FindTown(string town)
    {
        if (town == "") return null;
        var cipher = BuildCipher();
        try
        {
            return Files.ReadGood(PlayerFiles.PathOfTown(town), data => Read(data, cipher));
        }
        catch (ClosedFileException)
        {
            // It is in the log.
            return null;
        }
    }

    /// <summary>The first of these towns that waits here with more than there is in that save; none if the save has it all.</summary>
    public SaveUserData? FindLeft(IEnumerable<string> towns, SaveUserData? save)
    {
        var present = GetLocalSaves().progressData.town;
        return towns.Where(town => town != present).Select(FindTown).FirstOrDefault(left => left is not null && (save is null
            || left.progressData.Contains(save.progressData) || FurtherSave.FindFurther(left, save, AutoMergeBehaviour.GetServerSaves) != ResolveResult.GetServerSaves));
    }

    /// <summary>
    /// Another record takes the place of this one. A town that was played and isn't that of the new record stays in a file: where the disk
    /// doesn't take it, nothing changes.
    /// </summary>
    /// <param name="coming">Becomes the one in memory.</param>
    /// <param name="isVisit">Somebody has signed in, and leaves again one day.</param>
    /// <param name="leaving">The record that was here, as it was saved last.</param>
    public bool TrySwitch(SaveUserData coming, bool isVisit, out SaveUserData leaving)
    {
        leaving = GetSavedCopy();
        var (from, to) = (leaving.progressData, coming.progressData);
        var isKept = (isVisit || from.IsOtherTown(to)) && !leaving.IsUnplayed();
        if (isKept && !KeepTown(leaving)) return false;
        // In one write with the record: no town comes without the way back.
        var host = IsVisited ? from.host : isVisit && isKept ? from.town : "";
        to.host = host == to.town ? "" : host;
        SaveUserProgress(coming);
        return true;
    }

    /// <summary>
    /// The player's data is about to be removed. What others have played here stays, and the town from before a visit is that of the next start,
    /// with its login.
    /// </summary>
    public void LeaveTheRest()
    {
        var (disk, present) = (App.Current.Platform.Files, GetLocalSaves().progressData);
        PlayerFiles.Erase(PlayerFiles.HostRecord);
        // A copy, since a file that is in use can't be moved.
        if (FindHost() is { } host) PlayerFiles.Try(() => disk.Write(HostPath, Write(Json.Bytes(host), BuildCipher())));
        foreach (var town in PlayerFiles.TownsIn(disk))
            if (town == present.town || town != present.host && FindTown(town) is { } other && present.Contains(other.progressData))
                PlayerFiles.Erase(Path.GetFileName(PlayerFiles.PathOfTown(town)));
        Logins.Forget(present.town);
        Logins.Drop(present.town);
        Vault.DeleteAllBut(Logins.Key, ServerKeys.First);
        Files.FinishWriting();
    }

    bool KeepTown(SaveUserData record)
    {
        try
        {
            Files.Replace(PlayerFiles.PathOfTown(record.progressData.town), Write(Json.Bytes(record), BuildCipher()));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the town stays, since it can't be kept beside another one: {e.Message}");
            return false;
        }
    }
}
