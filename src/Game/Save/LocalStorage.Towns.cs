using System.IO;

namespace Brisvale.Game;

/// <summary>
/// On this computer each name has at most one town, and so has the computer itself, whose name is empty. One is open, and each other one waits in
/// the file of its owner. Whose a town is stands in its own record, so the two can't part.
/// </summary>
public sealed partial class LocalStorage
{
    /// <summary>Of the open town.</summary>
    public string Owner => FindLocalSaves()?.progressData.owner ?? "";

    /// <summary>The open one, or the one that waits; none when that name has no town here.</summary>
    /// <exception cref="ClosedFileException">Another program holds it.</exception>
    public SaveUserData? FindTown(string owner)
    {
        if (OwnerName.IsSame(owner, Owner)) return GetLocalSaves();
        BringUpToDate();
        if (obstacle is ClosedFileException) throw obstacle;
        var waiting = ReadTown(PlayerFiles.PathOf(owner));
        if (waiting is not null && !OwnerName.IsSame(owner, waiting.progressData.owner))
        {
            // Somebody has given them a copy of another one's, by the name of the file.
            waiting.progressData.BecomeNewTown();
            waiting.progressData.owner = owner;
        }

        return waiting;
    }

    /// <summary>None where nothing waits, or the disk doesn't give it.</summary>
    public SaveUserData? FindWaiting(string path)
    {
        try
        {
            return ReadTown(path);
        }
        catch (ClosedFileException)
        {
            // It is in the log.
            return null;
        }
    }

    public bool HasTown(string owner)
    {
        if (OwnerName.IsSame(owner, Owner)) return true;
        BringUpToDate();
        return Files.Has(PlayerFiles.PathOf(owner));
    }

    /// <summary>The computer's town once more, as another one. Whoever takes it is called as they have signed in.</summary>
    public SaveUserData CopyComputersTown()
    {
        var copy = Owner == "" ? GetSavedCopy() : ReadTown(PlayerFiles.PathOf(""))!;
        copy.progressData.BecomeNewTown();
        copy.userData.userInputs.RemoveAll(static x => x.key == Constants.USER_INPUT_NAME);
        return copy;
    }

    /// <summary>That town is open from now on, and the one before waits.</summary>
    /// <param name="coming">Becomes the record in memory.</param>
    /// <param name="declined">What its player had until now, if it is a copy of the computer's. That one leaves the running contest to the copy.</param>
    /// <returns>Why nothing has changed: the disk doesn't take it. Null when all went well.</returns>
    public Exception? OpenTown(SaveUserData coming, SaveUserData? declined)
    {
        var error = Change(coming, () =>
        {
            // It may be new only because the one that waits wasn't found.
            if (obstacle is not null) throw obstacle;
            if (declined is not null) PutAside(declined);
            Keep(GetSavedCopy());
        });
        if (error is null && declined is not null && FindWaiting(PlayerFiles.PathOf("")) is { } computers)
        {
            computers.progressData.LeaveContest();
            PlayerFiles.Try(() => Put(PlayerFiles.PathOf(""), computers));
        }

        return error;
    }

    /// <summary>Another state of the open town takes its place. This one is put aside, unless the other goes on from it.</summary>
    /// <returns>The same.</returns>
    public Exception? ReplaceTown(SaveUserData other)
    {
        var here = GetSavedCopy();
        // It comes from another computer, and whose it is holds on this one.
        other.progressData.owner = here.progressData.owner;
        other.progressData.Arrive();
        var goesOn = other.progressData.Contains(here.progressData);
        other.progressData.GoOn(inPlaceOf: here.progressData);
        return Change(other, () => { if (!goesOn) PutAside(here); });
    }

    /// <summary>The open town goes on.</summary>
    /// <param name="other">What lies in its account. Where this one doesn't go on from that, it is put aside.</param>
    /// <returns>The same.</returns>
    public Exception? Stay(SaveUserData? other)
    {
        // The record in memory may be in the middle of a change.
        var (saved, local) = (GetSavedCopy(), GetLocalSaves().progressData);
        var isDeclined = other is not null && !local.Contains(other.progressData);
        try
        {
            if (isDeclined)
            {
                other!.progressData.owner = local.owner;
                PutAside(other);
            }
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return e;
        }

        local.GoOn(inPlaceOf: isDeclined ? other!.progressData : null);
        saved.progressData.FollowCopy(local);
        WriteLocalSaves(saved);
        return null;
    }

    /// <summary>For what gives way for good: it stays in a file of its own, from where somebody can fetch it.</summary>
    void PutAside(SaveUserData town)
    {
        if (town.IsUnplayed()) return;
        var copy = Json.Read<SaveUserData>(town.ToString());
        // Else whoever fetches it would only get what has taken its place, as if that had gone on from it.
        copy.progressData.ForgetHistory();
        Files.Replace(PlayerFiles.FindFreeAside(town.progressData.owner), Write(Json.Bytes(copy), BuildCipher()));
    }

    /// <summary>The town before is on the disk first: whenever the game ends, both are.</summary>
    Exception? Change(SaveUserData coming, Action keep)
    {
        try
        {
            keep();
            if (FindReplaced(PlayerFiles.PathOf(coming.progressData.owner), coming) is { } replaced) PutAside(replaced);
            coming.progressData.TryInitCurrency();
            coming.NoteSave();
            Put(SavePath, coming);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"the town stays, since it can't be kept beside another one: {e.Message}");
            return e;
        }

        (CachedUserProgress, LastWritten) = (coming, Json.Bytes(coming));
        KeepGoodStart();
        PlayerFiles.Try(() => Files.Delete(PlayerFiles.PathOf(coming.progressData.owner)));
        return null;
    }

    /// <summary>What lies there already stays if it has gone on from this one, and is put aside if neither has.</summary>
    void Keep(SaveUserData town)
    {
        var path = PlayerFiles.PathOf(town.progressData.owner);
        if (ReadTown(path) is { } other && !town.progressData.Contains(other.progressData))
        {
            if (other.progressData.Contains(town.progressData)) return;
            PutAside(other);
        }

        Put(path, town);
    }

    /// <summary>
    /// Somebody has copied a record into the folder, or the game has ended while it opened a town: then the backup is another one, or the open one
    /// also waits. Nothing of that is lost.
    /// </summary>
    SaveUserData Tidy(SaveUserData open)
    {
        // Somebody has fetched it from where it was put aside, and wants to go on with it.
        var isFetched = !open.progressData.HasHistory;
        try
        {
            if (FindReplaced(SavePath, open) is { } replaced)
            {
                if (OwnerName.IsSame(replaced.progressData.owner, open.progressData.owner)) GiveWay(replaced);
                else if (!replaced.IsUnplayed()) Keep(replaced);
                Put(SavePath, open);
            }

            var path = PlayerFiles.PathOf(open.progressData.owner);
            if (ReadTown(path) is not { } waiting) return open;
            var isLater = waiting.progressData.Contains(open.progressData);
            if (!isLater && !open.progressData.Contains(waiting.progressData)) GiveWay(waiting);
            if (isLater) open = waiting;
            Put(SavePath, open);
            Files.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"the waiting towns weren't tidied: {e.Message}");
        }

        return open;

        void GiveWay(SaveUserData other)
        {
            PutAside(other);
            if (isFetched) open.progressData.GoOn(inPlaceOf: other.progressData);
        }
    }

    /// <summary>What lay there until somebody has copied another record over it: that is left as the backup.</summary>
    SaveUserData? FindReplaced(string path, SaveUserData by)
    {
        var cipher = BuildCipher();
        var replaced = Files.ReadOrPutAside(path + Files.Backup, data => Read(data, cipher));
        return replaced is null || by.progressData.Contains(replaced.progressData) ? null : replaced;
    }

    SaveUserData? ReadTown(string path)
    {
        var cipher = BuildCipher();
        return Files.ReadGood(path, data => Read(data, cipher));
    }

    /// <summary>Twice, since the backup would be another town, or an older state.</summary>
    static void Put(string path, SaveUserData town)
    {
        var data = Write(Json.Bytes(town), BuildCipher());
        Files.Replace(path, data);
        PlayerFiles.Try(() => Files.Replace(path, data));
    }
}
