using System.IO;

namespace Brisvale.Game;

/// <summary>The towns that wait on this device while another one is played, each in a file of its own.</summary>
public sealed partial class LocalStorage
{
    static string HostPath => $"{Files.Persistent}/{PlayerFiles.HostRecord}";

    /// <summary>Somebody has signed in with a town of theirs, and the one from before waits, or is lost, and its login is still here.</summary>
    public bool IsVisited => FindLocalSaves() is { } record && IsKnown(record.progressData.host);

    /// <summary>Signing out changes something here, also when the login itself was lost: the present town is a guest's, or has somebody's name.</summary>
    public bool IsSomebodys => IsVisited || FindLocalSaves() is { } record && Logins.IsOfOne(record.progressData.town);

    /// <summary>The town that gives the place back to whom the device belongs. None when nobody visits, or when it is damaged or gone.</summary>
    /// <exception cref="ClosedFileException">Another program holds it.</exception>
    public SaveUserData? FindHost() => IsVisited ? ReadTown(GetLocalSaves().progressData.host) : null;

    /// <summary>A new town that has the name of the host's, and so its login.</summary>
    public SaveUserData MakeHost() => new(init: true) { progressData = { town = GetLocalSaves().progressData.host } };

    /// <summary>That town waits here, and what was played in it isn't part of the present one.</summary>
    public bool IsWaiting(string town) => GetLocalSaves().progressData is var present && town != present.town
        && FindTown(town) is { } other && !present.Contains(other.progressData);

    /// <summary>It is the present one, or waits here.</summary>
    public bool IsHere(string town) => town == GetLocalSaves().progressData.town || FindTown(town) is not null;

    /// <summary>As it was when it left; none for one that never did, or that the disk doesn't give.</summary>
    public SaveUserData? FindTown(string town)
    {
        try
        {
            return ReadTown(town);
        }
        catch (ClosedFileException)
        {
            // It is in the log.
            return null;
        }
    }

    /// <summary>Those that wait here.</summary>
    public IEnumerable<SaveUserData> FindTowns(IEnumerable<string> names)
    {
        var present = GetLocalSaves().progressData.town;
        foreach (var name in names)
            if (name != present && FindTown(name) is { } town)
                yield return town;
    }

    /// <summary>Another town takes the place of this one.</summary>
    /// <param name="coming">Becomes the record in memory.</param>
    /// <param name="isVisit">This one comes back one day.</param>
    /// <param name="leaving">The record that was here, as it was saved last.</param>
    /// <returns>Why nothing has changed: the disk doesn't take the town that has to give way. Null when all went well.</returns>
    public Exception? Switch(SaveUserData coming, bool isVisit, out SaveUserData leaving)
    {
        var isKept = KeepPresent(coming, isVisit, out leaving, out var error);
        if (error is not null) return error;
        var from = leaving.progressData;
        // In one write with the record: no town comes without the way back.
        var host = IsVisited || !isVisit ? from.host : isKept ? from.town : "";
        coming.progressData.host = host == coming.progressData.town ? "" : host;
        SaveUserProgress(coming);
        return null;
    }

    /// <summary>The same when a guest leaves, and the device is its host's again.</summary>
    /// <param name="host">Comes back.</param>
    /// <param name="keepsWaiting">The guest's town is whole in its account, and what waits here under its name stays.</param>
    /// <param name="leaving">The record that was here, as it was saved last.</param>
    public Exception? GiveBack(SaveUserData host, bool keepsWaiting, out SaveUserData leaving)
    {
        Exception? error = null;
        if (keepsWaiting) leaving = GetSavedCopy();
        else KeepPresent(host, isVisit: true, out leaving, out error);
        if (error is not null) return error;
        host.progressData.host = "";
        SaveUserProgress(host);
        return null;
    }

    /// <summary>That town waits here, and comes when who is signed in leaves, unless another one does.</summary>
    public void GiveBackLater(string town) => Mark(local => { if (local.host == "" && local.town != town) local.host = town; });

    /// <summary>
    /// The player's data is about to be removed. What others have played here stays, and the town from before a visit is that of the next start,
    /// with its login.
    /// </summary>
    /// <returns>Their names.</returns>
    public List<string> LeaveTowns()
    {
        var (disk, present, others) = (App.Current.Platform.Files, GetLocalSaves().progressData, new List<string>());
        PlayerFiles.Erase(PlayerFiles.HostRecord);
        if (IsVisited)
        {
            others.Add(present.host);
            var path = PlayerFiles.PathOfTown(present.host);
            var host = Write(Json.Bytes(FindTown(present.host) ?? MakeHost()), BuildCipher());
            // A copy, since a file that is in use can't be moved. A full disk takes no copy, and lets the file be moved.
            if (!PlayerFiles.Try(() => disk.Write(HostPath, host)) && Array.Find([path, path + Files.Backup], disk.Has) is { } file)
                PlayerFiles.Try(() => disk.Move(file, HostPath));
        }

        foreach (var town in PlayerFiles.TownsIn(disk))
        {
            if (town == present.town || town != present.host && FindTown(town) is { } other && present.Contains(other.progressData))
                PlayerFiles.Erase(Path.GetFileName(PlayerFiles.PathOfTown(town)));
            else others.Add(town);
        }

        Logins.Forget(present.town);
        Logins.Drop(present.town);
        return others;
    }

    /// <summary>Somebody has brought an older record of a town that waits here with more, and would be replaced by it one day.</summary>
    public SaveUserData? FindNewer(SaveUserData record)
    {
        var older = record.progressData;
        if (FindTown(older.town) is not { } waiting || !waiting.progressData.Contains(older) || older.Contains(waiting.progressData)) return null;
        waiting.progressData.host = older.host;
        return waiting;
    }

    static bool IsKnown(string town) => town != "" && (Files.Has(PlayerFiles.PathOfTown(town)) || Logins.Know(town));

    SaveUserData? ReadTown(string town)
    {
        if (town == "") return null;
        var cipher = BuildCipher();
        return Files.ReadGood(PlayerFiles.PathOfTown(town), data => Read(data, cipher));
    }

    /// <summary>In a file of its own, if it was played and the other record isn't the same town.</summary>
    bool KeepPresent(SaveUserData coming, bool isVisit, out SaveUserData leaving, out Exception? error)
    {
        (leaving, error) = (GetSavedCopy(), null);
        var from = leaving.progressData;
        if (leaving.IsUnplayed() || !isVisit && !from.IsOtherTown(coming.progressData)) return false;
        try
        {
            var (path, data) = (PlayerFiles.PathOfTown(from.town), Write(Json.Bytes(leaving), BuildCipher()));
            Files.Replace(path, data);
            // The backup would be an older one, or none.
            Files.Replace(path, data);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the town stays, since it can't be kept beside another one: {e.Message}");
            error = e;
            return false;
        }
    }
}
