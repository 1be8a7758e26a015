using System.IO;
using System.Linq;
using Brisvale.Builder.Roaming;
using Brisvale.Game;

namespace Brisvale.Builder.Households;

/// <summary>One story. Its seed repeats it exactly.</summary>
sealed partial class Story : IDisposable
{
    static readonly DateTime FirstDay = new(2027, 1, 1, 9, 0, 0, DateTimeKind.Utc);
    static readonly string[] Names = ["Ann", "Ben", "Cleo"], MachineNames = ["desk", "laptop", "tablet"], ServerNames = ["home", "friend", "none"];

    readonly int seed;
    readonly FamilyOptions options;
    readonly TextWriter output;
    readonly Random chance;
    readonly List<string> told = [];
    readonly Books books = new();
    readonly Person[] people;
    readonly Machine[] machines;
    readonly HomeServer[] servers;
    readonly Wire wire;
    readonly HeadlessGame game;

    /// <summary>The game is started without a server.</summary>
    HomeServer Alone => servers[2];

    /// <summary>Parts of what the log says about a disk that was bad on purpose.</summary>
    readonly List<string> expectedErrors = [StubbornDisk.Answer];

    public Story(int seed, FamilyOptions options, TextWriter output)
    {
        (this.seed, this.options, this.output, chance) = (seed, options, output, new Random(seed));
        people = [.. Names.Take(chance.Next(2, 4)).Select(name => new Person(name, chance.Next(4) > 0))];
        machines = [.. MachineNames.Take(chance.Next(2, 4)).Select((name, i) => new Machine(name, people[i < 2 ? i : chance.Next(people.Length)]))];
        servers = [.. ServerNames.Select(name => new HomeServer(name, options.Content, FirstDay))];
        (servers[0].IsOver, Alone.IsOver) = (chance.Next(12) == 0, true);
        // Somebody there has a name that is another one's at home.
        if (chance.Next(3) == 0) servers[1].SwapNames(Array.ConvertAll(people, static person => person.Name));
        (server, machine, player) = (servers[0], machines[0], people[0]);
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
        Log.Written += Hear;
    }

    /// <summary>True when it came out right.</summary>
    public bool Tell()
    {
        try
        {
            Array.ForEach(machines, MoveIn);
            for (var left = chance.Next(3, 13); left > 0; left--)
            {
                if (chance.Next(4) == 0) MeetFate();
                else Visit();
            }

            EndWell();
            var errors = game.Errors.FindAll(error => !expectedErrors.Exists(error.Contains));
            if (errors.Count > 0) throw new Wrong($"errors in the log: {string.Join(" | ", errors)}");
            return true;
        }
        catch (Exception e) when (e is Wrong or TimeoutException)
        {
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
        Files.Has(Files.Persistent);
        if (disk.IsDead) throw new PowerCut();
        wire.Deliver();
        foreach (var each in servers) each.World.Now = game.Utc - machine.ClockError;
    }

    sealed class PowerCut : Exception;

    /// <summary>Ends the story: what follows from a fault would be one, too.</summary>
    sealed class Wrong(string what) : Exception(what);
}
