using System.IO;
using System.Linq;
using Brisvale.Game;
using Match3Engine;
using Match3Level;

namespace Brisvale.Builder.Levels;

/// <summary>What stands behind "measure" on the command line.</summary>
sealed class MeasureOptions
{
    /// <summary>As they were given, for the processes that play.</summary>
    public string[] Words { get; private init; } = [];

    public List<int> Levels { get; private set; } = [];
    public LevelSeries Series { get; private set; } = LevelSeries.Main;
    public int Plays { get; private set; } = 200;
    public int Seed { get; private set; } = 1;

    /// <summary>Processes that play side by side.</summary>
    public int Jobs { get; private set; } = Environment.ProcessorCount;

    /// <summary>A level file that is played in place of the level, with so many moves or seconds.</summary>
    public string? File { get; private set; }

    public int Moves { get; private set; } = 25;

    public int Seconds { get; private set; }

    /// <summary>Won levels are played through their bonus phase.</summary>
    public bool ToTheEnd { get; private set; }

    /// <summary>The player makes any possible move.</summary>
    public bool Thoughtless { get; private set; }

    /// <summary>Levels that the player has just won in a row.</summary>
    public int Streak { get; private set; }

    /// <summary>Seconds that the player needs to find a move.</summary>
    public int Thought { get; private set; } = LevelTrial.UsualThought;

    /// <summary>How much the game helps; none as it helps somebody who has just reached the level.</summary>
    public int? CurrentP { get; private set; }

    /// <summary>Percentage of plays that shall be won; 0 when nobody asks which limit does that.</summary>
    public int Aim { get; private set; }

    /// <summary>Throws a FormatException that names what is wrong.</summary>
    public static MeasureOptions Parse(string[] args)
    {
        var options = new MeasureOptions { Words = args };
        for (var i = 0; i < args.Length; i++)
            switch (args[i])
            {
                case "--series": options.Series = LevelSeries.Parse(args.ElementAtOrDefault(++i) ?? ""); break;
                case "--plays": options.Plays = Number(args, ++i); break;
                case "--seed": options.Seed = Number(args, ++i); break;
                case "--jobs": options.Jobs = Number(args, ++i); break;
                case "--moves": options.Moves = Number(args, ++i); break;
                case "--seconds": (options.Moves, options.Seconds) = (0, Number(args, ++i)); break;
                case var file when file.EndsWith(".xml"):
                    options.File = Path.Exists(file) ? Path.GetFullPath(file) : throw new FormatException($"there is no file {file}");
                    break;
                case "--end": options.ToTheEnd = true; break;
                case "--random": options.Thoughtless = true; break;
                case "--streak": options.Streak = Number(args, ++i); break;
                case "--thought": options.Thought = Number(args, ++i); break;
                case "--current-p": options.CurrentP = Number(args, ++i); break;
                case "--aim": options.Aim = Number(args, ++i); break;
                default: options.Levels.AddRange(Range(args[i])); break;
            }
        var all = Assets.List(options.Series.Folder).Count();
        if (all == 0) throw new FormatException($"there are no levels in {options.Series.Folder}");
        if (options.Streak > 0 && (options.Aim > 0 || options.File != null || options.Series != LevelSeries.Main))
            throw new FormatException("--streak is for levels of the story as they are");
        if (options.Levels.Count == 0) options.Levels.AddRange(options.File is null ? Enumerable.Range(1, all) : [all]);
        if (options.Levels.Find(level => level < 1 || level > all) is not 0 and var missing) throw new FormatException($"there is no level {missing}");
        return options;
    }

    public LevelTrial Trial(int level, int seed) => new(level, seed)
    {
        Series = Series,
        Thoughtless = Thoughtless,
        Generous = Aim > 0,
        Streak = Streak,
        Thought = Thought,
        CurrentP = CurrentP,
        Other = File is null ? null : (ReadFile(), new LevelBalance { steps = Moves, time = Seconds, coins = 50 }),
    };

    FieldData ReadFile() => XmlRecords.Read<LevelDataXML>(new MemoryStream(System.IO.File.ReadAllBytes(File!))).level!;

    static int Number(string[] args, int i) =>
        i < args.Length && int.TryParse(args[i], out var number) && number > 0 ? number : throw new FormatException($"{args[i - 1]} needs a number above 0");

    static IEnumerable<int> Range(string text)
    {
        var ends = text.Split('-');
        if (ends.Length > 2 || !int.TryParse(ends[0], out var first) || !int.TryParse(ends[^1], out var last) || last < first)
            throw new FormatException($"\"{text}\" is no level; write 7 or 6-10");
        return Enumerable.Range(first, last - first + 1);
    }
}
