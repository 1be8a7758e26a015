using System.Linq;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Brisvale.Builder;

/// <summary>Loads built content and asks every rule.</summary>
static partial class ContentChecker
{
    /// <summary>One line for each thing that is wrong, in the order of the files.</summary>
    /// <param name="build">Has run; what it complained about counts too.</param>
    public static List<string> Run(Build build)
    {
        // Whatever asks for them would be named as well, and hide the cause.
        if (build.FindUnreadable() is [_, ..] unreadable) return unreadable.ConvertAll(fault => fault.ToString());

        // Some are named twice: by the rule that looks, and in the log when another asset asks for the broken one.
        var found = new HashSet<string>();
        foreach (var fault in build.Faults) found.Add(fault.ToString());
        void Take(LogLine line)
        {
            if (line.Kind is LogKind.Error or LogKind.Exception or LogKind.Assert) found.Add(line.Text);
        }

        // Templates name its classes; nothing else here does.
        Assembly.Load("Brisvale.Game");
        ContentFiles.Folder = build.Output;
        Log.Written += Take;
        using (var app = App.Headless())
        {
            foreach (var type in typeof(Rule).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Rule)) && !t.IsAbstract))
            {
                try
                {
                    foreach (var fault in ((Rule)Activator.CreateInstance(type)!).Check()) found.Add(fault.ToString());
                }
                catch (Exception e)
                {
                    found.Add($"{type.Name} broke off: {e}");
                }
            }
        }
        Log.Written -= Take;
        // A writer has the original.
        return [.. found.Select(f => f.Replace(MapFile.Copy, MapFile.Name)).Distinct().OrderBy(f => Place().Match(f).Groups[1].Value, StringComparer.Ordinal).ThenBy(f => Line(Place().Match(f)))];
    }

    static int Line(Match place) => place.Groups[2].Success ? int.Parse(place.Groups[2].ValueSpan) : 0;

    [GeneratedRegex(@"^([^\s():]+)(?:\((\d+)\))?: ")]
    private static partial Regex Place();
}
