/*
 * Tells a random story of a family whose towns move between computers and servers, and finds out
 * whether the game loses or mixes up one of them. The constructor draws people, computers and
 * servers from the seed and connects the game to a simulated line and clock. Tell then runs visits
 * and other events, has EndWell bring the towns together, and looks through the game's log.
 * BeforeFrame keeps disk, line and server time in step with the game. A broken rule arrives in
 * Tell as Wrong and is printed with the seed.
 */
using System.IO;
using System.Linq;
using Brisvale.Builder.Roaming;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>One story. Its seed repeats it exactly.</summary>
sealed partial class Story : IDisposable
{
    static readonly DateTime FirstDay = new(2027, 1, 1, 9, 0, 0, DateTimeKind.Utc);
    static readonly string[] Names = ["Ann", "Ben", "Cleo"], ComputerNames = ["desk", "laptop", "tablet"], ServerNames = ["home", "friend", "none"];

    readonly int seed;
    readonly FamilyOptions options;
    readonly TextWriter output;
    /// <summary>
    /// The order of the draws makes the story, so one draw more or less changes what a seed tells
    /// from there on.
    /// </summary>
    readonly Random chance;
    readonly List<string> told = [];
    readonly Books books = new();
    readonly Person[] people;
    readonly Computer[] computers;
    readonly HomeServer[] servers;
    readonly Wire wire;
    readonly HeadlessGame game;

    /// <summary>
    /// From then on AnswerWindow gives an answer to each question instead of closing the game,
    /// because only Visit catches LeftQuestion.
    /// </summary>
    bool isEnding;

    /// <summary>Parts of what the log says about a disk that was bad on purpose.</summary>
    readonly List<string> expectedErrors = [StubbornDisk.Answer];

    public Story(int seed, FamilyOptions options, TextWriter output)
    {
        (this.seed, this.options, this.output, chance) = (seed, options, output, new Random(seed));
        people = [.. Names.Take(chance.Next(2, 4)).Select(name => new Person(name, chance.Next(5) > 0))];
        // With two people and three computers, the third belongs to the first person again.
        computers = [.. ComputerNames.Take(chance.Next(1, 4)).Select((name, i) => new Computer(name, people[i % people.Length]))];
        servers = [.. ServerNames.Select(name => new HomeServer(name, options.Content, FirstDay))];
        (servers[0].IsOver, servers[2].IsOver) = (chance.Next(8) == 0, true);
        (server, computer, player) = (servers[0], computers[0], people[0]);
        // Functions instead of values, since disk and isSlow change with each run. A slow reply
        // takes from 0.05 to 7.95 seconds.
        wire = new Wire(servers) { IsDead = () => disk.IsDead, Delay = () => isSlow ? chance.Next(1, 160) / 20f : 0 };
        game = new HeadlessGame
        {
            Seed = seed,
            FrameTime = 1f / 20,
            Utc = FirstDay,
            Http = wire,
            OnStart = () => ResourceManager.GetGeneralSettings().SetBaseURL(server.Address),
            OnStep = BeforeFrame,
        };
        // The log outlives the story and would go on calling it; Dispose takes this back.
        Log.Written += Hear;
    }

    /// <summary>True when it came out right.</summary>
    public bool Tell()
    {
        try
        {
            for (var left = chance.Next(4, 16); left > 0; left--)
            {
                if (chance.Next(3) == 0) MeetFate();
                else Visit();
            }

            EndWell();
            // Only after EndWell, so that errors from the end count as well.
            var errors = game.Errors.FindAll(error => !expectedErrors.Exists(error.Contains));
            if (errors.Count > 0) throw new Wrong($"errors in the log: {string.Join(" | ", errors)}");
            return true;
        }
        catch (Exception e) when (e is Wrong or TimeoutException)
        {
            // With Trace, Say has already printed these lines.
            if (!options.Trace) told.ForEach(output.WriteLine);
            output.WriteLine($"seed {seed}: {e.Message}{Environment.NewLine}");
            return false;
        }
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        game.Dispose();
        foreach (var each in servers) each.Dispose();
    }

    void Say(string what)
    {
        told.Add($"  {what}");
        if (options.Trace) output.WriteLine(told[^1]);
    }

    /// <summary>The game tells in its log why a town goes on.</summary>
    void Hear(LogLine line)
    {
        if (line.Text.StartsWith("the saves were compared", StringComparison.Ordinal)) Say($"  ({line.Text})");
    }

    void BeforeFrame()
    {
        // So that what follows from a save comes in the same frame every time.
        Files.FinishWriting();
        // After the writing, which may use up the disk's last steps, and before the replies, which
        // a computer without power can't receive.
        if (disk.IsDead) throw new PowerCut();
        wire.Deliver();
        // All servers, also those not in use, so that a later visit finds the same time on each.
        foreach (var each in servers) each.World.Now = game.Utc - computer.ClockError;
    }

    /// <summary>Whoever has a town comes to each computer once more, with a sound line and a right clock.</summary>
    void EndWell()
    {
        Say("in the end");
        isEnding = true;
        server = servers[0];
        foreach (var each in computers)
        {
            (computer, each.ClockError, player, expected) = (each, TimeSpan.Zero, each.Owner, [each.Folder.Open]);
            Start(Trouble.None);
            MeetServer();
            SignOut();
            // The condition is asked name by name as the loop goes, and so sees what an earlier
            // removal has changed.
            foreach (var name in Names.Where(x => each.Folder.Towns.ContainsKey(x) || !server.SaveOf(x).AreNone))
            {
                SignIn(name);
                // Either way nobody should stay signed in, or the next SignIn would return at
                // once.
                if (chance.Next(5) == 0) RemoveData();
                else SignOut();
            }

            game.Close();
        }
    }

    sealed class PowerCut : Exception;

    /// <summary>Ends the story: what follows from a fault would be one, too.</summary>
    sealed class Wrong(string what) : Exception(what);
}
