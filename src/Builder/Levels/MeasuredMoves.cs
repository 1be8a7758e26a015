/*
 * Compares each row of levels.md with the level of that number in the default group of
 * Match3Levels.xml. A level whose moves or seconds differ from the measured text becomes a fault
 * at its element; a row without such a level passes.
 */
using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Builder.Levels;

/// <summary>A main level has the moves or seconds with which levels.md has measured it. Without a row there, nobody has yet.</summary>
sealed class MeasuredMoves : Generator
{
    const string Folder = "resources/leveldesign/", Notes = "levels.md", Balance = Folder + "Match3Levels.xml", Column = "Moves";

    public override void Run(Generation work)
    {
        var main = work.ReadXml(Balance)?.Descendants("LevelGroup").Where(group => (string?)group.Attribute("type") == "Default").Descendants("level").ToList() ?? [];
        foreach (var row in TableRow.Read(work, Folder + Notes, Column))
            row.Use(work, () =>
            {
                var file = int.TryParse(row["Level"], out var number) ? $"st{number:000}" : "";
                if (main.Find(level => (string?)level.Attribute("file") == file) is { } level && MovesOf(level) is var moves && moves != row[Column])
                    work.Fault(Balance, level, $"{file} is played with {moves}, and {Notes} has measured it with {row[Column]}: measure it anew, or put them back");
            });
    }

    /// <summary>
    /// The text must equal the table's cell: steps="25" gives "25", while missing or "0" steps with
    /// time="60" give "60 s".
    /// </summary>
    static string MovesOf(XElement level) => (string?)level.Attribute("steps") is { } steps and not "0" ? steps : $"{(string?)level.Attribute("time")} s";
}
