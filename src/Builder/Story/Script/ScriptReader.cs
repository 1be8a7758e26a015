/*
 * Reads one story file line by line and adds its cast, quests and scenes to the shared Script.
 * Between lines, columns holds the headings of the current table, while isInScene, scene and
 * opening describe the current fenced block. ReadLine moves this state on and passes lines to
 * ReadRow, ReadHead or Step.Read. Quests are added in the order they are met, so files have to be
 * read in the order of the story.
 */
using System.IO;
using System.Linq;

namespace Brisvale.Builder;

/// <summary>Picks the tables and the fenced scenes out of one file; all other text is for the writer.</summary>
sealed class ScriptReader(Script script, string file, Action<Source, string> fault)
{
    /// <summary>
    /// A cell with just this sign reads as empty text. That makes an empty list of quests, but
    /// Number refuses it, so a zero has to be written as 0.
    /// </summary>
    const string Nothing = "–";

    string[]? columns;
    bool isInScene;
    /// <summary>
    /// Null until the block's first line has been understood. After a bad one it stays null and the
    /// steps are skipped, so the writer gets one fault instead of one for each step.
    /// </summary>
    SceneText? scene;
    Source opening;

    public void Read(IReadOnlyList<string> lines)
    {
        for (var i = 0; i < lines.Count; i++)
        {
            var at = new Source(file, i + 1);
            // The try stands inside the loop, so a bad line costs only itself and later ones are
            // still read.
            try
            {
                ReadLine(at, lines[i].Trim());
            }
            catch (ScriptFault e)
            {
                fault(at, e.Message);
            }
        }

        if (isInScene) fault(opening, "the scene has no end");
    }

    /// <summary>
    /// The order of the tests matters: inside a scene a line that starts with a bar is a step, not
    /// a table row. The line right after the fence is taken as the head, so a blank one there is
    /// refused. The rule below the headings is skipped only if it starts with "|-".
    /// </summary>
    void ReadLine(Source at, string line)
    {
        // Any line without a bar ends the table, so two tables need one between them, or the
        // second one's headings are read as a row.
        if (!line.StartsWith('|')) columns = null;
        if (line == "```scene")
        {
            if (isInScene) fault(opening, "the scene has no end");
            (isInScene, scene, opening) = (true, null, at);
        }
        else if (line == "```") isInScene = false;
        else if (isInScene && at.Line == opening.Line + 1) script.Scenes.Add(scene = ReadHead(at, line));
        else if (isInScene) scene?.Steps.Add(Step.Read(at, line));
        else if (line.StartsWith('|') && !line.StartsWith("|-")) ReadRow(at, line.Trim('|').Split('|', StringSplitOptions.TrimEntries));
    }

    /// <summary>
    /// Fixed words come before quest ids, so "scene shop start" is the shop item "start". A quest
    /// named alone means its finish: "scene mill" and "scene mill finish" both give "millFinish".
    /// These endings must agree with StartScene and FinishScene of QuestRow.
    /// </summary>
    static SceneText ReadHead(Source at, string line) => line.Split(' ') switch
    {
        ["scene", "shop", var item] => new(at, SceneKind.Shop, item, item),
        ["scene", "training", var item] => new(at, SceneKind.Training, item, item),
        ["scene", "name", "ask"] => new(at, SceneKind.Own, "", "NameAsk"),
        ["scene", "name", "known"] => new(at, SceneKind.Own, "", "NameKnown"),
        ["scene", "first", "part"] => new(at, SceneKind.Own, "", "FirstPart"),
        ["scene", "season", var season, "begins"] => new(at, SceneKind.Season, season, season + "Begins"),
        ["scene", "season", var season, "midway"] => new(at, SceneKind.Season, season, season + "Midway"),
        ["scene", "season", var season, "ends"] => new(at, SceneKind.Season, season, season + "Ends"),
        ["scene", var quest, "start"] => new(at, SceneKind.Quest, quest, quest + "Start"),
        ["scene", var quest, "finish"] => new(at, SceneKind.Quest, quest, quest + "Finish"),
        ["scene", var quest] => new(at, SceneKind.Quest, quest, quest + "Finish"),
        _ => throw new ScriptFault("a scene's first line names it: \"scene <quest>\""),
    };

    void ReadRow(Source at, string[] cells)
    {
        if (columns is null)
        {
            columns = cells;
            return;
        }

        if (cells.Length != columns.Length) throw new ScriptFault($"{cells.Length} cells below {columns.Length} headings");
        var row = new Row(columns, cells);
        // The first headings tell the kind of table, and the other columns are found by name in
        // any order. A table with other headings is passed over without a fault.
        switch (columns)
        {
            case ["Who", "Name", ..]:
                var role = new Role(row["Who"], row["Name"], row["Portrait"], row["Skin"], row["Role"] == "lead");
                if (!script.Cast.TryAdd(role.Id, role)) throw new ScriptFault($"\"{role.Id}\" is in the cast already");
                break;
            case ["Day", "Quest", ..]:
                var (location, chapter) = Chapter();
                Add(Quest(at, row, QuestLine.Story, chapter, "Stars") with { Day = row.Number("Day", 99), Location = location });
                break;
            case ["Area", "Quest", ..]:
                Add(Quest(at, row, QuestLine.AnimalArea, row["Area"], "Stars"));
                break;
            case ["Season", "Quest", ..]:
                Add(Quest(at, row, QuestLine.Season, row["Season"], "Price"));
                break;
            case ["Closing quest", ..]:
                Add(ClosingQuest(at, row));
                break;
        }
    }

    QuestRow ClosingQuest(Source at, Row row)
    {
        var last = script.Quests.LastOrDefault(x => x.At.File == file)
            ?? throw new ScriptFault("the closing quest stands behind a chapter's quests");
        // Copies line, pack, day and location from the file's last quest, hence the need to stand
        // behind it. The closing text is never null here, even for an empty cell, so FinishScene
        // is empty and no scene is asked for.
        return last with
        {
            At = at,
            Id = row["Closing quest"],
            Title = row["Title"],
            Icon = row["Icon"],
            OpensAfter = row.List("Opens after"),
            Price = 0,
            Duration = 0,
            ClosingText = row["Text"],
        };
    }

    /// <summary>
    /// Day stays 0 for seasons and animal areas, so Script.Beside takes the whole pack as one
    /// group.
    /// </summary>
    static QuestRow Quest(Source at, Row row, QuestLine line, string pack, string price) =>
        new(at, line, pack, Day: 0, row["Quest"], row["Title"], row.Number(price, 1000), row["Icon"], row.List("Opens after"), row.Number("Duration", 24 * 3600));

    void Add(QuestRow quest)
    {
        // The script is shared by all files, so an id is unique across them. ScriptCheck relies on
        // that; the first quest stays and the twin is dropped.
        if (script.Quests.Find(x => x.Id == quest.Id) is { } twin) throw new ScriptFault($"there is a quest \"{quest.Id}\" already, at {twin.At}");
        script.Quests.Add(quest);
    }

    (int Location, string Id) Chapter() =>
        Path.GetFileNameWithoutExtension(file).Split('-', 2) is [var number, var id] && int.TryParse(number, out var location)
            ? (location, id)
            : throw new ScriptFault("a chapter's file is named by its number and its id: 02-grass.md");

    /// <summary>
    /// Pairs headings and cells by position. ReadRow has compared their counts before, so an index
    /// found in one fits the other.
    /// </summary>
    sealed class Row(string[] columns, string[] cells)
    {
        public string this[string column] => Array.IndexOf(columns, column) switch
        {
            < 0 => throw new ScriptFault($"the table has no column \"{column}\""),
            var i => cells[i] == Nothing ? "" : cells[i],
        };

        public int Number(string column, int most) =>
            int.TryParse(this[column], out var number) && number >= 0 && number <= most ? number : throw new ScriptFault($"\"{column}\" needs a whole number from 0 to {most}");

        public string[] List(string column) => this[column].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
    }
}
