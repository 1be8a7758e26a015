/*
 * Turns one line of scene script into a typed step by trying it against a table of patterns, one
 * or more words of script per kind. Read takes the first pattern that fits, checks the text it
 * caught and returns the record, or throws a ScriptFault. The table and Read share the group names
 * who, what and how, so a renamed group would silently come out empty. The director then acts on
 * the kind and the captured values.
 */
using System.Linq;
using System.Text.RegularExpressions;

namespace Brisvale.Builder;

enum StepKind
{
    Line, Bubble, Caption, Enter, Cast, Walk, Leave, Do, Wear, Camera, Pause, Sound,
    Build, Begin, Finish, Choose, Friend, Photo, Letter, OpenArea, OpenTab, Teach, Reward, Coins, AskName, Show, ThenPlay,
}

/// <summary>
/// One line of a scene. <see cref="What"/> is its place, text, gesture or id; <see cref="How"/> its mood, box, zoom, stage or time.
/// What a kind doesn't have is empty.
/// </summary>
sealed record Step(Source At, StepKind Kind, string[] Who, string What, string How)
{
    /// <summary>
    /// Counted on What alone, without the speaker or mood; exactly 90 or 22 still passes.
    /// </summary>
    const int LongestLine = 90, LongestBubble = 22;

    // {who} and {list} fill Who.
    static readonly (StepKind Kind, Regex Form)[] Forms =
    [
        Form(StepKind.Line, @"{who} \((?<how>\w+)\): (?<what>.+)"),
        Form(StepKind.Bubble, "bubble {who}: (?<what>.+)"),
        Form(StepKind.Caption, "caption: (?<what>.+)"),
        Form(StepKind.Enter, @"enter {list} at {what}( from (?<how>\w+))?"),
        Form(StepKind.Cast, "cast {list} at {what}"),
        Form(StepKind.Walk, "walk {list} to {what}"),
        Form(StepKind.Leave, "leave {list}"),
        Form(StepKind.Do, "do {list} (?<what>stand|talk|wave|cheer|think|sit|sleep|work|wow|sad)"),
        Form(StepKind.Wear, "wear {who} {what}"),
        Form(StepKind.Camera, "camera {what}( (?<how>close|wide))?"),
        Form(StepKind.Pause, "pause"),
        Form(StepKind.Sound, "sound {what}"),
        Form(StepKind.Build, @"build {what}( (?<how>\w+))?"),
        Form(StepKind.Begin, @"begin {what}( (?<how>\w+))?"),
        Form(StepKind.Finish, @"finish {what}( (?<how>\w+))?"),
        Form(StepKind.Choose, "choose {what}"),
        Form(StepKind.Friend, "friend {what}"),
        Form(StepKind.Photo, "photo {what}"),
        Form(StepKind.Letter, "letter {what} (?<how>now|later)"),
        Form(StepKind.OpenArea, "open area {what}"),
        Form(StepKind.OpenTab, "open (?<what>shop|training)"),
        Form(StepKind.Teach, "teach {what}"),
        Form(StepKind.Reward, "reward (?<what>day|chapter|login)"),
        Form(StepKind.Coins, @"reward (?<what>\d+) coins"),
        Form(StepKind.AskName, "ask name"),
        Form(StepKind.Show, "show {what}"),
        Form(StepKind.ThenPlay, "then play"),
    ];

    public static Step Read(Source at, string line)
    {
        foreach (var (kind, form) in Forms)
        {
            if (form.Match(line) is not { Success: true } match) continue;
            var what = match.Groups["what"].Value;
            var longest = kind == StepKind.Bubble ? LongestBubble : LongestLine;
            if (what.Length > longest) throw new ScriptFault($"{what.Length} characters, and there is room for {longest}");
            // Checked for every kind, ids included; only the isKnown flag differs for lines and
            // bubbles.
            if (PlayersName.Fault(what, isKnown: kind is StepKind.Line or StepKind.Bubble) is { } fault) throw new ScriptFault(fault);
            // Captures keeps each name of a list, where Value would give just the last: "walk
            // tansy, rabbit#2 to square" yields two in Who and "square" in What. A group that took
            // no part gives an empty string or array.
            return new Step(at, kind, [.. match.Groups["who"].Captures.Select(x => x.Value)], what, match.Groups["how"].Value);
        }

        throw new ScriptFault($"\"{line}\" is no step");
    }

    /// <summary>
    /// {list} is replaced first because it expands to {who}, which the next replacement fills in.
    /// The ^ and $ make a form cover the whole line, so trailing words are refused.
    /// </summary>
    static (StepKind, Regex) Form(StepKind kind, string pattern) =>
        (kind, new Regex("^" + pattern.Replace("{list}", "{who}(, {who})*").Replace("{who}", @"(?<who>[\w#]+)").Replace("{what}", @"(?<what>[\w#]+)") + "$"));
}
