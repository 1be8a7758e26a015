/*
 * Gathers the options that the server runs with. Read first checks the shape of the arguments,
 * then layers them over settings.json and binds the result to the properties by name; a property
 * that neither source mentions keeps the default given here. A new option therefore needs a
 * property of the same name, and a line in Usage to be known to players' hosts.
 */
using Microsoft.Extensions.Configuration;

namespace Brisvale.LocalServer;

/// <summary>What settings.json says, unless the command line says otherwise.</summary>
public sealed record Settings
{
    public const string Usage = """
        usage: serve [options]
          --address URL        where it listens; http://127.0.0.1:5180, this machine only, without it;
                               a name in it is one that the server answers to
          --data FOLDER        holds the players; brisvale-server in the user's data folder without it
          --packs FOLDER       holds packs as gv<content number>/v<version>/<name>.bundle; "packs" in the data folder without it
          --offers FILE        the reply to the request for offers
          --events FILE        the reply to the request for events
          --robots FILE        the game's made-up opponents in the contest
          --contest FILE       the game's settings of the contest, for its dates
          --newestBuild NUMBER older games are offered an update
          --leastBuild NUMBER  older games don't start
          --signingKey KEY     the same as in the game's GeneralSettings
          --newPassword NAME   doesn't serve: at their next sign-in, that player chooses a new password; also while the server runs
        """;

    public string Address { get; init; } = "http://127.0.0.1:5180";

    /// <summary>
    /// DoNotVerify gives the path even where that folder doesn't exist yet. Otherwise it would come
    /// back empty, and the data would land in the current directory.
    /// </summary>
    public string Data { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "brisvale-server");

    public string Packs { get; init; } = "";
    public string Offers { get; init; } = "";
    public string Events { get; init; } = "";
    public string Robots { get; init; } = "";
    public string Contest { get; init; } = "";
    public int NewestBuild { get; init; }
    public int LeastBuild { get; init; }
    public string SigningKey { get; init; } = "";

    /// <summary>Who has forgotten theirs.</summary>
    public string? NewPassword { get; init; }

    /// <summary>The groups of level variants that players may be put in.</summary>
    public string[] TestGroups { get; init; } = [];

    /// <summary>
    /// The command line is added last, so it wins. A key without a property throws
    /// InvalidOperationException, and a missing settings.json throws too, so a misspelt option
    /// stops the start instead of being ignored.
    /// </summary>
    public static Settings Read(params string[] args)
    {
        Check(args);
        return new ConfigurationBuilder()
            .AddJsonFile(Path.Combine(AppContext.BaseDirectory, "settings.json"))
            .AddCommandLine(args)
            .Build()
            .Get<Settings>(options => options.ErrorOnUnknownConfiguration = true)!;
    }

    /// <summary>What belongs to no option would be passed over without a word: of a name without quotes, all but its first part.</summary>
    static void Check(string[] args)
    {
        for (var i = 0; i < args.Length; i++)
        {
            if (!args[i].StartsWith("--", StringComparison.Ordinal)) throw new FormatException($"\"{args[i]}\" belongs to no option; what has spaces needs quotes");
            // An option without "=" takes the next argument as its value, which the extra step
            // skips unseen. With --newPassword Anna Smith, Anna is skipped and Smith is refused
            // above; with --data alone, the step reaches the end and throws. --data=folder needs
            // no step.
            if (!args[i].Contains('=') && ++i == args.Length) throw new FormatException($"{args[^1]} lacks its value");
        }
    }
}
