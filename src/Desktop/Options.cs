/*
 * Turns the command line into one Options object, which Program and Play then read. Parse goes
 * through the arguments once, from left to right; an option that needs a value takes the argument
 * behind it and hands the text to one of the small parsers further down. Those report text they
 * can't read with a FormatException, whose message Program prints in front of Usage. Options that
 * weren't given keep the defaults of their properties, and several of these defaults mean "not
 * asked for".
 */
using System.Globalization;
using System.IO;
using Brisvale.Game;
using Match3Engine;

namespace Brisvale.Desktop;

/// <summary>What stands on the command line.</summary>
sealed class Options
{
    /// <summary>
    /// Printed by --help and behind each complaint about the command line. Parse doesn't read it,
    /// so a new option needs a line here and a case there.
    /// </summary>
    public const string Usage = """
        usage: brisvale [options]
          --editor             the level editor, with --level at that level; in a checkout it changes the game's own levels
          --test               the test build: cheats, frame counter, a slider for the time
          --scene NAME         begins with this scene
          --level NUMBER       begins with this level, without a player's record
          --quest QUEST        begins in the town right before this quest and plays its scenes; nothing is saved
          --bot SPEED          levels play themselves, so many times as fast
          --screenshots FIRST-LAST
                               writes a picture of each of these levels into the folder "screenshots", and ends
          --windows FOLDER     opens every window, writes its picture there, tells what is wrong with it, and ends
          --only NAME,NAME     for --windows: writes only the pictures with one of these in their names
          --series TYPE/KEY    for --editor, --level and --screenshots: not the main levels but these, such as Area/zebras
          --tutorials MODE     on, off or demos; on without it, but off where levels are only tried out. With --level, the lesson is
                               given to a new player, and nothing is saved
          --server URL         plays with this game server, see ./serve
          --data FOLDER        keeps the player's files there, ~/.local/share/brisvale without it
          --seed NUMBER        repeats a game exactly
          --size WxH           size of the window, 1280x720 without it
          --shot FILE@SECONDS  writes a picture (PNG) at that time and goes on; can be given more than once
          --input "click X Y@SECONDS; drag X1 Y1 X2 Y2@SECONDS; key NAME@SECONDS; type TEXT@SECONDS; wheel NOTCHES@SECONDS"
                               plays by itself; X and Y are pixels from the upper left, as in a picture from --shot
          --until QUEST        plays by itself with the pointer, from the title on, and ends when that quest is complete
          --quit-after SECONDS ends by itself
          --check              fails when an error was logged or the last picture is empty
          --times              tells which frames take 8 ms or more of the game's thread, how long each loading takes,
                               and at the end what a frame costs
          --first-frame        tells how long the first picture took, and ends
          --help               shows this text
        """;

    /// <summary>
    /// The largest side that SetSize takes, itself included.
    /// </summary>
    const int LongestSide = 16_384;

    /// <summary>
    /// Time is in seconds: Play.TakeShots compares it with Clock.RealNow and then exports the
    /// screen to File.
    /// </summary>
    public sealed record Shot(string File, float Time);

    /// <summary>The first thing that the program does.</summary>
    public DateTime ReadAt { get; } = DateTime.UtcNow;

    /// <summary>
    /// Empty leaves the choice to Play.FirstScene: the town for a quest, the level scene for a
    /// level, else the title.
    /// </summary>
    public string Scene { get; private set; } = "";
    public Uri? Server { get; private set; }
    /// <summary>
    /// Only a folder from --data goes through the checks in Folder; the usual one is taken as it
    /// is.
    /// </summary>
    public string Data { get; private set; } = DataFolder.Usual;
    /// <summary>
    /// Play asks for more than 0, so 0 stands for no level.
    /// </summary>
    public int Level { get; private set; }
    /// <summary>
    /// Both ends are included: Play passes Last + 1 to the bot as its upper limit.
    /// </summary>
    public (int First, int Last)? Screenshots { get; private set; }
    public string? Windows { get; private set; }
    public string[] Only { get; private set; } = [];
    public LevelSeries Series { get; private set; } = LevelSeries.Main;
    public string Quest { get; private set; } = "";
    public string Until { get; private set; } = "";
    public int Bot { get; private set; }
    /// <summary>
    /// Null lets Play decide: off when a level, bot, quest or level scene was asked for, otherwise
    /// on.
    /// </summary>
    public TutorialMode? Tutorials { get; private set; }
    /// <summary>
    /// Differs from run to run unless --seed sets it.
    /// </summary>
    public int Seed { get; private set; } = Environment.TickCount;
    public int Width { get; private set; } = 1280;
    public int Height { get; private set; } = 720;
    public List<Shot> Shots { get; } = [];
    public List<InputStep> Input { get; } = [];
    /// <summary>
    /// Infinity, so that the comparison with the clock in Play.Run never ends the game without
    /// --quit-after.
    /// </summary>
    public float QuitAfter { get; private set; } = float.PositiveInfinity;
    public bool Test { get; private set; }
    public bool Check { get; private set; }
    public bool Times { get; private set; }
    public bool FirstFrame { get; private set; }
    public bool Help { get; private set; }

    /// <summary>Throws a FormatException that names what is wrong.</summary>
    public static Options Parse(string[] args)
    {
        var options = new Options();
        for (var i = 0; i < args.Length; i++)
        {
            var name = args[i];
            // Moves the loop's own i forward, so the loop doesn't read the value as an option
            // afterwards. The value is taken whatever it looks like: "--scene --test" sets the
            // scene to "--test" and leaves Test off.
            string Value() => ++i < args.Length ? args[i] : throw new FormatException($"{name} needs a value");
            switch (name)
            {
                // Writes the same property as --scene, so the later of the two wins.
                case "--editor": options.Scene = CreatorFieldAssistant.Scene; break;
                case "--test": options.Test = true; break;
                case "--scene": options.Scene = Value(); break;
                // Number gives a float and the cast cuts off its fraction: 5.7 becomes level 5.
                case "--level": options.Level = (int)Number(Value()); break;
                case "--quest": options.Quest = Value(); break;
                case "--until": options.Until = Value(); break;
                case "--bot": options.Bot = (int)Number(Value()); break;
                case "--screenshots": options.Screenshots = Range(Value()); break;
                case "--windows": options.Windows = Value(); break;
                case "--only": options.Only = Split(Value(), ','); break;
                case "--series": options.Series = LevelSeries.Parse(Value()); break;
                case "--tutorials": options.Tutorials = ParseMode(Value()); break;
                case "--server": options.Server = Address(Value()); break;
                case "--data": options.Data = Folder(Value()); break;
                case "--seed": options.Seed = (int)Number(Value()); break;
                case "--size": options.SetSize(Value()); break;
                case "--shot": options.Shots.Add(ParseShot(Value())); break;
                case "--input": options.AddInput(Value()); break;
                case "--quit-after": options.QuitAfter = Number(Value()); break;
                case "--check": options.Check = true; break;
                case "--times": options.Times = true; break;
                case "--first-frame": options.FirstFrame = true; break;
                case "--help": options.Help = true; break;
                default: throw new FormatException($"unknown option {name}");
            }
        }
        // Play.TakeShots goes through the list with an index and stops at the first shot whose
        // time hasn't come. With a@5 before b@2, b would wait until second 5.
        options.Shots.Sort((a, b) => a.Time.CompareTo(b.Time));
        return options;
    }

    /// <summary>
    /// The invariant culture makes "1.5" mean the same on a system that writes decimals with a
    /// comma.
    /// </summary>
    internal static float Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : throw new FormatException($"\"{text}\" is no number");

    /// <summary>What stands before and behind the last "@".</summary>
    internal static (string What, float Time) ParseTimed(string text)
    {
        var at = text.LastIndexOf('@');
        return at > 0 ? (text[..at], Number(text[(at + 1)..])) : throw new FormatException($"\"{text}\" lacks its time: @SECONDS");
    }

    /// <summary>
    /// Slashes at the end are cut and one is put back, so the base address has the same form
    /// however it was typed. The pattern takes "http" or "https" as a pair; relative addresses and
    /// other schemes end in the exception.
    /// </summary>
    static Uri Address(string text) => Uri.TryCreate(text.TrimEnd('/') + "/", UriKind.Absolute, out var url) && url.Scheme is "http" or "https"
        ? url
        : throw new FormatException($"\"{text}\" is no address; write http://localhost:5180");

    static string Folder(string text)
    {
        // Path.GetFullPath throws an ArgumentException for an empty path, which Program doesn't
        // catch.
        if (text.Length == 0) throw new FormatException("--data needs a folder");
        // "saves" and "saves/" become the same full path.
        var folder = Path.TrimEndingDirectorySeparator(Path.GetFullPath(text));
        try
        {
            // A folder that isn't the game's own falls through to the last throw. Trouble with the
            // disk or with access becomes a FormatException too, so Program can report it like any
            // other wrong option.
            if (PlayerFiles.IsOwnFolder(new DiskFiles(folder))) return folder;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            throw new FormatException($"{folder} can't be used: {e.Message}");
        }

        throw new FormatException($"{folder} holds other files; the game needs a folder of its own");
    }

    /// <summary>
    /// A single number is both ends: "7" gives (7, 7), and "5-20" gives (5, 20). The dash only
    /// separates, so no end can be negative.
    /// </summary>
    static (int, int) Range(string text) => Split(text, '-') is { Length: 1 or 2 } ends
        ? ((int)Number(ends[0]), (int)Number(ends[^1]))
        : throw new FormatException($"\"{text}\" is no range of levels; write 5-20");

    static TutorialMode ParseMode(string text) =>
        Enum.TryParse(text, ignoreCase: true, out TutorialMode mode) ? mode : throw new FormatException($"\"{text}\" isn't on, off or demos");

    static Shot ParseShot(string text)
    {
        var (file, time) = ParseTimed(text);
        return new Shot(file, time);
    }

    /// <summary>
    /// Drops empty pieces, so a semicolon or comma at the end of a list adds nothing.
    /// </summary>
    static string[] Split(string text, char mark) => text.Split(mark, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    /// <summary>
    /// One piece of text may give several steps. Since --input can be repeated, the new steps join
    /// the earlier ones and the whole list is sorted again; List.Sort promises no order among steps
    /// of equal time.
    /// </summary>
    void AddInput(string text)
    {
        foreach (var step in Split(text, ';')) Input.AddRange(InputStep.Parse(step));
        Input.Sort((a, b) => a.Time.CompareTo(b.Time));
    }

    void SetSize(string text)
    {
        var parts = Split(text, 'x');
        // The range is checked on the floats, before the cast: 0.5 is refused rather than becoming
        // 0, and 800.9 becomes 800. Width and height are set together, only when both fit.
        if (parts.Length != 2 || Number(parts[0]) is not (>= 1 and <= LongestSide and var width) || Number(parts[1]) is not (>= 1 and <= LongestSide and var height))
            throw new FormatException($"\"{text}\" is no size; write 1280x720");
        (Width, Height) = ((int)width, (int)height);
    }
}
