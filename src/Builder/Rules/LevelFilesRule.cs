/*
 * Compares the level files of each folder with the balance file, and gathers all faults in one
 * list. For every file it checks the number in the name, whether a level can be read from it, and
 * its balance record. A second pass goes over the balance groups outside the main series and looks
 * for records that pay a star. Read adds its own faults to the same list and returns null, so
 * callers needn't report a failed read again.
 */
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Match3Engine;
using Match3Level;

namespace Brisvale.Builder;

/// <summary>Levels can be read, are numbered without gaps, and have a record in the balance of their series.</summary>
sealed partial class LevelFilesRule : LevelRule
{
    const string BalanceFile = Folder + "/Match3Levels.xml";

    public override IEnumerable<ContentError> Check()
    {
        var errors = new List<ContentError>();
        var balance = Read<LevelsBalance>(BalanceFile, errors);
        foreach (var series in Files().GroupBy(file => Path.GetDirectoryName(file)!))
        {
            // If the balance couldn't be read, this is empty, and each file is also reported as
            // having no record.
            var records = balance?.groups?.Where(group => IsOf(group, series.Key)).SelectMany(group => group.levels ?? []).ToList() ?? [];
            var number = 0;
            foreach (var file in series)
            {
                // The count goes on from the number in the file's own name, so a gap is named
                // once. With st001, st003 and st004, st003 fails against st002, the count is set
                // to 3, and st004 passes. This needs the files in ascending order.
                string name = Path.GetFileNameWithoutExtension(file), expected = $"st{++number:000}";
                if (name != expected) errors.Add(new ContentError(file, 0, $"{expected} is missing before it"));
                if (Number().Match(name) is { Success: true } found) number = int.Parse(found.ValueSpan);
                // Only a file that was read but holds no level matches; for a failed read the
                // result is null, and Read has named the fault.
                if (Read<LevelDataXML>(file, errors) is { level: null }) errors.Add(new ContentError(file, 0, "there is no level in it"));
                if (records.Find(record => record.levelId == name) is { } known)
                    errors.AddRange(Check(known).Select(fault => new ContentError(BalanceFile, 0, $"{file}: {fault}")));
                else errors.Add(new ContentError(file, 0, $"{BalanceFile} has no record for it"));
                if (records.Count(record => record.levelId == name) is > 1 and var count) errors.Add(new ContentError(BalanceFile, 0, $"{file}: it has {count} records in place of one"));
            }
        }

        // The story is paid with stars, and would run ahead into the areas that are still closed.
        foreach (var group in balance?.groups?.Where(group => group.type != Match3Type.Default) ?? [])
            foreach (var record in group.levels?.Where(PaysStar) ?? [])
                errors.Add(new ContentError(
                    BalanceFile, 0, $"{record.levelId} of {group.type} \"{group.key}\": only main levels pay a star, so it needs withoutReward"));
        return errors;
    }

    /// <summary>
    /// A list with at least one reward decides alone, and withoutReward then has no say. With an
    /// empty or missing list, the record pays a star unless withoutReward is set.
    /// </summary>
    internal static bool PaysStar(LevelBalance record) =>
        record.levelRewards is [_, ..] listed ? listed.Exists(x => x.type == Game.SoftCurrencyType.Stars) : !record.withoutReward;

    static IEnumerable<string> Check(LevelBalance record)
    {
        // Both sides are yes or no, and equal means both or neither. 20 steps and no time pass; 20
        // steps with 60 of time fail, and so does 0 with 0.
        if (record.steps > 0 == record.time > 0) yield return "it needs either steps or time";
        if (record.coins <= 0) yield return "it gives no coins";
        if (record.capacity <= 0) yield return "its bottle needs a capacity";
        foreach (var (_, fault) in ContentCheck.FindOutside(record)) yield return fault;
    }

    /// <summary>Whether the group is for the levels in that folder.</summary>
    static bool IsOf(LevelBalanceGroup group, string folder) =>
        string.Equals(folder, "resources/" + new LevelSeries(group.type, group.key ?? "").Folder, StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// Only InvalidDataException becomes a fault in the list; any other exception ends the check.
    /// </summary>
    static T? Read<T>(string file, List<ContentError> errors) where T : class
    {
        try
        {
            if (ContentFiles.Read(file) is { } bytes) return XmlRecords.Read<T>(new MemoryStream(bytes));
            errors.Add(new ContentError(file, 0, "the file is missing"));
        }
        catch (InvalidDataException e)
        {
            errors.Add(new ContentError(file, 0, e.Message));
        }
        return null;
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Number();
}
