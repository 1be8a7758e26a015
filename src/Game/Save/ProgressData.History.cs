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

    /// <summary>Drawn at its birth.</summary>
    public string town = "";

    /// <summary>Whose it is: the name as it was typed at the first sign-in, or empty for the computer's.</summary>
    public string owner = "";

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

    /// <summary>All that was earned in the other one is in this one, too.</summary>
    public bool Contains(ProgressData other) =>
        other.HasHistory && history.Exists(x => x.run == other.earned.run && x.save >= other.earned.save);

    /// <summary>
    /// It may go on from the other one all the same: so much of it may lie on other devices that its history had to forget some of that. Then what is
    /// older was forgotten, too, but for the first run.
    /// </summary>
    public bool MayHaveForgotten(ProgressData other) =>
        town == other.town && history.Count >= LongestHistory && history.Skip(1).Take(LongestHistory / 2 - 1).All(x => x.isShared)
        && !history.Skip(1).Any(x => other.history.Exists(y => y.run == x.run));

    /// <summary>It is another town from now on, with all that is in it.</summary>
    public void BecomeNewTown()
    {
        town = NewTown();
        ForgetHistory();
    }

    public void ForgetHistory() => (history, earned, run) = ([], default, 0);

    /// <summary>The record was read, and the player has this.</summary>
    public void Know(int belongings)
    {
        lastBelongings = belongings;
        if (!HasHistory) earned.time = SaveTime;
    }

    /// <summary>It has come to this device. Where it comes from, it may lie for long as it is now.</summary>
    public void Arrive()
    {
        if (history.FindIndex(x => x.run == earned.run) is >= 0 and var last) history[last] = history[last] with { isShared = true };
    }

    /// <summary>It is about to be saved.</summary>
    public void NoteSave(int belongings)
    {
        if (run == 0)
        {
            run = RandomNumberGenerator.GetInt32(1, int.MaxValue);
            // Nobody asks for a run that has earned nothing, and it would push out one that has.
            if (history.Count > 0 && history[^1].run != earned.run) history.RemoveAt(history.Count - 1);
            history.Add(new() { run = run });
            ForgetOldest();
        }

        var save = history[^1].save + 1;
        history[^1] = new() { run = run, save = save };
        if (belongings != lastBelongings) earned.time = DateTimeUtils.GetCurrentTime();
        if (belongings != lastBelongings || !HasHistory) (earned.run, earned.save) = (run, save);
        lastBelongings = belongings;
    }

    /// <summary>It stays, and its account's next state is this one.</summary>
    /// <param name="inPlaceOf">The state that gives way to this one for good, if one does: nobody has to choose between the two again.</param>
    public void GoOn(ProgressData? inPlaceOf)
    {
        if (town == "") town = NewTown();
        if (!HasHistory) NoteSave(lastBelongings);
        if (inPlaceOf is not null)
        {
            // It stays in a file here, or on another device.
            inPlaceOf.Arrive();
            TakeHistoryOf(inPlaceOf);
        }

        UpdateSyncValue();
    }

    /// <summary>This is a copy of that record, which goes on meanwhile.</summary>
    public void FollowCopy(ProgressData original) => (town, history, earned, syncValue) = (original.town, original.history, original.earned, original.syncValue);

    /// <summary>Of the same run the higher number stays. What is too much goes from the far ends of both, and the own newest stays the last.</summary>
    void TakeHistoryOf(ProgressData other)
    {
        // The first stays the first.
        var first = history.Count > 1 ? history[0].run : 0;
        history =
        [
            .. Ages(history, 0).Concat(Ages(other.history, 1))
                .GroupBy(x => x.Run.run, (run, same) => (Run: new Run { run = run, save = same.Max(x => x.Run.save), isShared = same.Any(x => x.Run.isShared) }, Age: same.Min(x => x.Age)))
                .OrderByDescending(x => x.Run.run == first ? int.MaxValue : x.Age).Select(x => x.Run),
        ];
        ForgetOldest();
    }

    void ForgetOldest()
    {
        if (history.Count <= LongestHistory) return;
        // The first tells one life of a town from another. What lies in accounts and on other devices goes last, and fills no more than half.
        var uploaded = Logins.RunsInAccountsOf(town);
        while (history.Count > LongestHistory)
            history.RemoveAt(Math.Max(1, history.FindIndex(1, LongestHistory / 2, x => !x.isShared && Array.IndexOf(uploaded, x.run) < 0)));
    }

    static IEnumerable<(Run Run, int Age)> Ages(List<Run> history, int youngest) => history.Select((run, i) => (run, history.Count - 1 - i + youngest));

    public struct Run
    {
        /// <summary>Drawn at random.</summary>
        public int run;

        public int save;

        /// <summary>Another device may still have the town as it was then.</summary>
        public bool isShared;
    }

    public struct Deed
    {
        public int run;
        public int save;
        public int time;

        public readonly bool IsSame(Deed other) => run == other.run && save == other.save;
    }
}
