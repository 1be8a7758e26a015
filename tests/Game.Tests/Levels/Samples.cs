using System.IO;
using System.Linq;
using Match3Level;

namespace Brisvale.Game.Tests;

/// <summary>A small level for each element and for some mixtures; those in "faulty" once broke the game or can't be won.</summary>
static class Samples
{
    static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "Levels", "Samples");

    static readonly Dictionary<string, LevelBalance> Balances = File.ReadLines(Path.Combine(Folder, "levels.tsv")).Skip(1)
        .Select(line => line.Split('\t'))
        .ToDictionary(row => row[0][..^".xml".Length], row => new LevelBalance { steps = int.Parse(row[1]), time = int.Parse(row[2]), coins = 50 });

    public static IEnumerable<string> Names => Balances.Keys;

    /// <summary>Those that no player could win, with what the content check says.</summary>
    public static IReadOnlyDictionary<string, string> Refused { get; } = new Dictionary<string, string>
    {
        ["faulty/empty-toy-box"] = "asks for 1 of goal 1009, and there are only 0",
        ["faulty/hat-without-collector"] = "never reaches a collector",
        ["faulty/lizards-without-goal"] = "it has no goal",
        ["faulty/mushroom-without-collector"] = "never reaches a collector",
        ["faulty/too-little-gold"] = "asks for 10 of goal 13, and there are only 2",
    };

    public static (FieldData Data, LevelBalance Balance) Read(string name)
    {
        using var file = File.OpenRead(Path.Combine(Folder, name + ".xml"));
        var level = XmlRecords.Read<LevelDataXML>(file).level!;
        level.LevelId = name;
        return (level, Balances[name]);
    }
}
