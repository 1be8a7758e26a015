using System.Linq;
using System.Security.Cryptography;

namespace Brisvale.Game;

/// <summary>
/// Which town this is, and what became of it: whoever holds two records can tell whether one goes on from the other, whatever
/// device, server or copy they come from.
/// </summary>
public sealed partial class ProgressData
{
    const int LongestHistory = 100;

    /// <summary>Drawn at its birth. Empty for one from an earlier build that hasn't met its account's save yet.</summary>
    public string town = "";

    /// <summary>The runs of the game that have saved it, each with the number of its last save; the newest last.</summary>
    public List<Run> history = [];

    /// <summary>The last save that changed what the player has. What a game writes because it is open doesn't count.</summary>
    public Deed earned;

    /// <summary>Of this run. It belongs to the object: a record that takes its place begins a run of its own.</summary>
    int run;

    /// <summary>What the player had at the last save.</summary>
    int lastBelongings;

    public bool HasHistory => earned.run != 0;

    /// <summary>Not drawn from the game's chance: a seeded game has to play the same with and without a server.</summary>
    public static string NewTown() => RandomNumberGenerator.GetHexString(16, lowercase: true);

    /// <summary>Whether two records are of different towns, as far as they tell.</summary>
    public bool IsOtherTown(ProgressData other) => town != "" && other.town != "" && town != other.town;

    /// <summary>All that was earned in the other one is in this one, too.</summary>
    public bool Contains(ProgressData other) =>
        other.HasHistory && history.Exists(x => x.run == other.earned.run && x.save >= other.earned.save);

    /// <summary>The record was read, and the player has this.</summary>
    public void Know(int belongings)
    {
        lastBelongings = belongings;
        // It may come from anywhere, and names a file.
        if (!town.All(char.IsAsciiHexDigit)) town = "";
        if (!HasHistory) earned.time = SaveTime;
    }

    /// <summary>It is about to be saved.</summary>
    public void NoteSave(int belongings)
    {
        if (run == 0)
        {
            run = RandomNumberGenerator.GetInt32(1, int.MaxValue);
            history.Add(new() { run = run });
            if (history.Count > LongestHistory) history.RemoveAt(0);
        }

        var save = history[^1].save + 1;
        history[^1] = new() { run = run, save = save };
        if (belongings != lastBelongings) earned.time = DateTimeUtils.GetCurrentTime();
        if (belongings != lastBelongings || !HasHistory) (earned.run, earned.save) = (run, save);
        lastBelongings = belongings;
    }

    /// <summary>It belongs to that account from now on.</summary>
    /// <param name="accountId">On the present server.</param>
    /// <param name="date">Of the save that lies there.</param>
    /// <param name="gone">The record that gives way to this one for good, if one does: nobody has to choose between the two again.</param>
    public void Settle(string accountId, string date, ProgressData? gone)
    {
        account = accountId;
        if (long.TryParse(date, out var met)) metSaveDate = met;
        if (gone is not null) TakeHistoryOf(gone);
        if (town == "") town = gone is { town.Length: > 0 } ? gone.town : NewTown();
        if (!HasHistory) NoteSave(lastBelongings);
        UpdateSyncValue();
    }

    /// <summary>This is a copy of that record, which has settled meanwhile.</summary>
    public void FollowCopy(ProgressData settled) =>
        (account, metSaveDate, town, history, earned, syncValue) =
            (settled.account, settled.metSaveDate, settled.town, settled.history, settled.earned, settled.syncValue);

    /// <summary>Of the same run the higher number stays.</summary>
    void TakeHistoryOf(ProgressData other)
    {
        var own = history.Count == 0 ? 0 : history.Count - 1;
        foreach (var theirs in other.history)
        {
            var i = history.FindIndex(x => x.run == theirs.run);
            if (i >= 0) history[i] = new() { run = theirs.run, save = Math.Max(theirs.save, history[i].save) };
            else history.Insert(own++, theirs);
        }

        if (history.Count > LongestHistory) history.RemoveRange(0, history.Count - LongestHistory);
    }

    public struct Run
    {
        /// <summary>Drawn at random.</summary>
        public int run;

        public int save;
    }

    public struct Deed
    {
        public int run;
        public int save;
        public int time;
    }
}
