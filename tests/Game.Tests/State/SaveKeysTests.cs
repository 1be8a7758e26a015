using System.Collections;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>
/// A key is the name of its C# field, so an editor's "Rename" would empty it for every player. SaveKeys.txt holds the names that players
/// have on their devices.
/// </summary>
public sealed partial class SaveKeysTests
{
    const string List = "tests/Game.Tests/State/SaveKeys.txt";

    /// <summary>What is written by its fields and read again in a later build.</summary>
    static readonly (string Place, Type Type)[] Kept =
    [
        ("", typeof(SaveUserData)),
        // The place of each in a list of numbers.
        ("", typeof(BoosterType)),
        ("store.json: ", typeof(LocalStore.Ledger)),
        ("prefs, tickets: ", typeof(MessagesManager.LifeTickets)),
        ("prefs, invited: ", typeof(InviteData)),
        ("secret of the logins: ", typeof(Logins.Book)),
    ];

    /// <summary>Answers of a server, and what no player would miss.</summary>
    static readonly string[] Others = ["T", "BaseServerResponce", "AnalyticsOffline", "LevelData"];

    [Fact]
    public void Every_name_that_saves_hang_on_is_listed_and_there()
    {
        var lines = File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, "State", "SaveKeys.txt"));
        var listed = lines.Select(static (text, i) => (Key: text.Trim(), Line: i + 1)).Where(static x => x.Key is not ("" or ['#', ..])).ToList();
        var there = new HashSet<string>();
        foreach (var (place, type) in Kept) AddKeys(type, place, there);

        var faults = new List<string>();
        foreach (var (key, line) in listed.Where(x => !there.Contains(x.Key)))
            faults.Add($"{List}({line}): " + (key.Contains('=')
                ? $"players' saves hold the number of \"{key}\". Has it another one now? Give it back the old one. Has it only another name? Write that here."
                : $"players' saves hold \"{key}\", and nothing has that name now. Was it renamed? Give it back its old name. "
                + "Was it removed on purpose? Strike this line; what players have there is lost."));
        var unlisted = there.Except(listed.Select(static x => x.Key)).ToList();
        if (unlisted.Count > 0)
            faults.Add($"{List} lacks what is written into saves. Is it new? Add these lines, at any place:\n{string.Join('\n', unlisted)}");
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    [Fact]
    public void All_that_the_game_reads_back_is_known_here()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(root.FullName, "Brisvale.slnx"))) root = root.Parent!;
        var read = Directory.EnumerateFiles(Path.Combine(root.FullName, "src", "Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(static file => ReadBack().Matches(File.ReadAllText(file))).Select(static call => call.Groups[1].Value).ToHashSet();

        Assert.Contains(nameof(SaveUserData), read);
        // A name that isn't expected here: does it lie on players' devices? Then it belongs to Kept.
        Assert.Empty(read.Except(Others).Except(Kept.Select(static kept => kept.Type.Name)));
    }

    [GeneratedRegex(@"\bJson\.Read\w*<(\w+)>")]
    private static partial Regex ReadBack();

    /// <summary>A key in a list is written like one beside it: "progressData.Currencys.value" is that of each currency.</summary>
    static void AddKeys(Type type, string path, HashSet<string> found)
    {
        if (type.IsArray || typeof(IList).IsAssignableFrom(type))
        {
            AddKeys(type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0], path, found);
            return;
        }

        if (type.IsEnum)
        {
            // Stored as a number: a new member in the middle would make coins of somebody's stars.
            foreach (var member in Enum.GetValues(type)) found.Add($"{type.FullName!.Replace('+', '.')}.{member} = {Convert.ToInt64(member)}");
            return;
        }

        if (type.IsPrimitive || type == typeof(string)) return;
        // Its name is stored, too.
        if (type.IsDefined(typeof(StoredAttribute), inherit: false)) found.Add($"class {type.FullName}");
        foreach (var (key, kind) in Json.Keys(type))
        {
            found.Add(path + key);
            AddKeys(kind, $"{path}{key}.", found);
        }
    }
}
