using System.IO;
using System.Linq;
using System.Text;
using System.Text.RegularExpressions;
using Brisvale.Game;

namespace Brisvale.Builder;

/// <summary>
/// Whatever templates, scenes and state machines can be built of is at work in one of them, or the code makes it: what nobody has seen
/// at work may well not work.
/// </summary>
sealed partial class UnusedRule : Rule
{
    const string Marker = "tells the log that an object has come, for whoever looks for it";

    /// <summary>Left out on purpose, and why.</summary>
    static readonly Dictionary<string, string> LeftOut = new()
    {
        ["ChangeLevelsStarTools"] = "lays things out like others each time that its scene opens, and ours are written where they belong",
        ["ContentAssistantDebug"] = Marker,
        ["ExitMatch3LevelButton"] = "leads out of a level, and the menu of the level does that",
        ["FontResetTools"] = "sets things right once, while a scene is built, and doesn't stay in it",
        ["GlobalLoadStageManager"] = "loads whole scenes from a pack, and no pack has one",
        ["LevelItemPosCopy"] = "lays things out like others when it is told to, and ours are written where they belong",
        ["MultiSpriteDialogueHolon"] = "needs a portrait of a front and a back part, and all are drawn in one piece",
        ["OffsetTools"] = "makes room for a button, and the rows of the town's buttons do that by themselves",
        ["UIBaseWindow_debug"] = Marker,
        ["UIPopupWindow_debug"] = Marker,
        ["UITextMultyColor"] = "joins two texts of different colours, and the game has a label for each",
        ["whoismyfather_debug"] = "fills the log as long as it is there, for whoever looks for an object",
    };

    public override IEnumerable<ContentError> Check()
    {
        var code = GameCode.Read().ToList();
        return code.Count == 0 ? [] : Find(Pieces(), code, Elements(), LeftOut.Keys);
    }

    /// <param name="pieces">Each has to be at work.</param>
    /// <param name="code">The game's, with the path of each file.</param>
    /// <param name="elements">Their names, from all of the content.</param>
    /// <param name="leftOut">One that is at work all the same is named, too.</param>
    public static IEnumerable<ContentError> Find(IEnumerable<Type> pieces, List<(string File, string Text)> code, HashSet<string> elements, ICollection<string> leftOut)
    {
        var made = code.SelectMany(x => Made().Matches(x.Text).Select(m => m.Groups[1].Success ? m.Groups[1].Value : NameOf(x.File))).ToHashSet();
        var all = pieces.OrderBy(x => x.Name, StringComparer.Ordinal).ToList();
        var used = all.Where(x => IsStatic(x) ? IsNamed(x) : made.Contains(x.Name) || elements.Contains(x.Name) || elements.Contains(x.FullName!)).ToHashSet();
        foreach (var piece in all)
        {
            // What others derive from works in them.
            var isUsed = used.Contains(piece) || used.Any(x => x.IsSubclassOf(piece));
            if (isUsed != leftOut.Contains(piece.Name)) continue;
            yield return new ContentError(code.Find(x => NameOf(x.File) == piece.Name).File ?? piece.FullName!, 0, isUsed
                ? $"{piece.Name} is at work by now, so {nameof(UnusedRule)} needn't leave it out"
                : $"no scene, template or code uses {piece.Name}: let a scene show it, or say in {nameof(UnusedRule)} why none does");
        }

        foreach (var name in leftOut.Except(all.Select(x => x.Name)))
            yield return new ContentError($"src/Builder/Rules/{nameof(UnusedRule)}.cs", 0, $"{name} is left out, but there is no such piece");

        bool IsNamed(Type type) => code.Exists(x => NameOf(x.File) != type.Name && Regex.IsMatch(x.Text, $@"\b{type.Name}[.;]"));
    }

    static IEnumerable<Type> Pieces() => new[] { typeof(Component).Assembly, typeof(GameController).Assembly }
        .SelectMany(x => x.GetTypes()).Where(x => x is { IsAbstract: false, IsGenericTypeDefinition: false } && IsPiece(x) || IsStatic(x) && LeftOut.ContainsKey(x.Name));

    /// <summary>Nothing makes such a class: it is at work where another file calls it.</summary>
    static bool IsStatic(Type type) => type is { IsAbstract: true, IsSealed: true };

    /// <summary>A component, what a state does, or a list that gives art by name.</summary>
    static bool IsPiece(Type type) => type.IsSubclassOf(typeof(Component)) && !typeof(Transform).IsAssignableFrom(type)
        || type.IsSubclassOf(typeof(StateBehaviour)) || type == typeof(SpriteAssetDataBase)
        || type.BaseType is { IsGenericType: true } list && list.GetGenericTypeDefinition() == typeof(AssetDataBase<>);

    static HashSet<string> Elements() => ContentFiles.List("", ".xml")
        .Where(file => !file.StartsWith("resources/leveldesign/"))
        .SelectMany(file => Element().Matches(Encoding.UTF8.GetString(ContentFiles.Read(file)!)))
        .Select(x => x.Groups[1].Value).ToHashSet();

    /// <summary>That of the class in a file, also where it has several.</summary>
    static string NameOf(string file) => Path.GetFileName(file).Split('.')[0];

    /// <summary>A call that makes a component. A singleton that makes itself doesn't name its class.</summary>
    [GeneratedRegex(@"\b(?:Add|PushBack|SimpleTallowSingleton)<(?:\w+\.)*(\w+)>|(?:\b(?<1>\w+)\.|(?<![\w.]))CreateInstance\(")]
    private static partial Regex Made();

    [GeneratedRegex(@"<([A-Za-z][\w.]*)")]
    private static partial Regex Element();
}
