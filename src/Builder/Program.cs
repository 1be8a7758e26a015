/*
 * Runs the builder's commands: the arguments pick a case, and the exit code tells the outcome.
 * Commands that pack or check content run a new Build first. Those that play (measure, player,
 * walk, wild, family) only point ContentFiles.Folder at out/content, so a build has to come before
 * them. 1 stands for something found wrong and 2 for arguments that can't be read, while measure
 * hands on the code of its own run.
 */
using System.IO;
using Brisvale.Builder;
using Brisvale.Builder.Households;
using Brisvale.Builder.Levels;
using Brisvale.Builder.Roaming;
using Brisvale.Builder.Walking;

// Found before the arguments are looked at: outside the project's folder even the help text gives
// way to Root's exception.
var root = Root();
string content = Path.Combine(root, "content"), output = Path.Combine(root, "out", "content");
switch (args)
{
    case ["build", .. var rest]:
        var built = new Build(root, content, output);
        built.Run(sharp: rest is ["--sharp"]);
        // In this form the build of the solution shows them with file and line, and goes on.
        foreach (var fault in built.Faults) Console.WriteLine($"content/{fault with { Text = "warning : " + fault.Text }}");
        // 0 in spite of faults, which are only warnings here; check is the command that fails on
        // them.
        return 0;

    case ["check"]:
        var build = new Build(root, content, output);
        // Has to come before IsSound, which hands this same build to the content checker.
        build.Run();
        return IsSound(build) ? 0 : 1;

    case ["publish", var folder]:
        var packed = new Build(root, content, output);
        packed.Run();
        // Faults would reach every player at once.
        if (!IsSound(packed)) return 1;
        Console.WriteLine($"The packs lie in {Publishing.Run(output, folder)}");
        return 0;

    case ["ship", var folder]:
        new Build(root, content, output).Run(sharp: true);
        Shipping.Run(output, folder);
        return 0;

    case ["saves"]:
        new Build(root, content, output).Run();
        // Set after the build, so that the snapshots are taken with the content just packed.
        ContentFiles.Folder = output;
        Snapshots.Write(Path.Combine(content, "resources", Brisvale.Game.SaveSnapshots.Folder));
        return 0;

    // The number of arguments tells the two forms of saves apart; a third argument ends in the
    // help text.
    case ["saves", var folder]:
        new Build(root, content, output).Run();
        ContentFiles.Folder = output;
        Snapshots.Keep(folder);
        return 0;

    // A player is started by the other one.
    case ["measure" or "player", .. var rest]:
        ContentFiles.Folder = output;
        // Declared outside the using, because the headless app is open only while the options are
        // parsed and is closed before the run begins.
        MeasureOptions options;
        using (App.Headless())
        {
            try
            {
                options = MeasureOptions.Parse(rest);
            }
            catch (FormatException e)
            {
                // This parser throws with a message of its own, which is shown in place of the
                // help text; the code is 2 in both cases.
                Console.Error.WriteLine(e.Message);
                return 2;
            }
        }
        if (args[0] == "measure") return Measure.Run(options, Path.Combine(root, "out", "statistics"));
        Player.Serve(options);
        return 0;

    case ["walk", .. var rest]:
        ContentFiles.Folder = output;
        // null stands for options that can't be read. The jump leaves the case, so walk is set on
        // the next line; wild and family work the same way.
        if (WalkOptions.Parse(rest) is not { } walk) goto default;
        return Walk.Run(walk, Console.Out) ? 0 : 1;

    case ["wild", .. var rest]:
        ContentFiles.Folder = output;
        if (WildOptions.Parse(rest, content) is not { } wild) goto default;
        return Wild.Run(wild, Console.Out) ? 0 : 1;

    case ["family", .. var rest]:
        ContentFiles.Folder = output;
        if (FamilyOptions.Parse(rest, content) is not { } family) goto default;
        return Family.Run(family, Console.Out) ? 0 : 1;

    default:
        Console.Error.WriteLine("""
            build [--sharp]   packs content/ into out/content/, with --sharp also pictures for windows higher than 1280 pixels
            check             loads all of content/, and fails when something in it is wrong
            publish FOLDER    checks the content and copies the packs into a server's folder of packs; games that were built earlier fetch them
            ship FOLDER       builds the content for all windows and lays it there, packed as small as it gets: for dotnet publish
            saves             plays the story and writes the snapshots of the test build anew, into content/resources/Saves
            saves FOLDER      adds players' records of this version to those with which TownRepairTests starts each later one
            measure [LEVELS] [--series Area/zebras] [--plays 200] [--seed 1] [--jobs N] [--end] [--random] [--aim 60] [--streak 3]
                    [--thought 2] [--current-p 20] [FILE.xml [--moves 25 | --seconds N]]
                              lets the auto-player play levels such as 7 or 6-10, with --end through the bonus phase, whose
                              coins and seconds it tells, with --random without a thought; --aim tells the moves or seconds
                              with which that percentage is won; --streak plays with the gifts for so many wins in a row;
                              --thought sets the seconds for finding a move, which count where the clock runs;
                              --current-p sets how much the game helps, more after each loss: 70 after the fourth from five lives;
                              a file is played in place of the level, by a player who has reached that one;
                              much faster with: dotnet run -c Release --project src/Builder -- measure
            walk [--seed 1] [--chapters N] [--restarts] [--twice] [--trace]
                              plays the whole game as a player would, and fails where something is wrong; --restarts kills it now
                              and then, --twice compares the memory after two walks, --trace tells every press
            wild [--games 10] [--steps 300] [--seed 1] [--trace]
                              presses anything while the machine, the clock and the line fail the player, and keeps its own books
                              on what was earned; a game's seed repeats it exactly
            family [--games 100] [--seed 1] [--trace]
                              makes up stories of people who share devices and servers, and fails where somebody loses their town
                              or is asked without need; a story's seed repeats it exactly
            """);
        return 2;
}

// Prints the faults and a closing line, and is true only when there are none; check and publish
// make their exit code from it.
static bool IsSound(Build build)
{
    var faults = ContentChecker.Run(build);
    foreach (var fault in faults) Console.WriteLine(fault);
    Console.WriteLine(faults.Count == 0 ? "The content is sound." : $"{faults.Count} faults in the content.");
    return faults.Count == 0;
}

// Goes up from the running program's folder, not from the working directory, to the first that
// holds Brisvale.slnx: from /a/src/Builder/bin/ it passes Builder and src, and stops at /a.
static string Root()
{
    // Ends in a separator, which the first GetDirectoryName only cuts off. Above the topmost
    // folder it gives null, and that ends the loop.
    var folder = AppContext.BaseDirectory;
    while (folder != null && !File.Exists(Path.Combine(folder, "Brisvale.slnx"))) folder = Path.GetDirectoryName(folder);
    return folder ?? throw new DirectoryNotFoundException("The builder runs inside the project's folder.");
}
