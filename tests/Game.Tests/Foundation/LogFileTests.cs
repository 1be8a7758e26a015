/*
 * Checks the log file that IOSLogs keeps for one run: its opening facts, its lines, its limit and
 * what happens on a full disk. The constructor puts an old log on the disk before it makes the app
 * and calls Begin, so every test starts with a file that has to be replaced. The disk can be made
 * to fail.
 */
using System.Linq;
using System.Text;
using Brisvale.Engine.Tests;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class LogFileTests : IDisposable
{
    const string File = "/player/" + IOSLogs.FileName;

    readonly FragileFiles disk = new();
    readonly App app;

    public LogFileTests()
    {
        disk.Write(File, "the last run"u8);
        app = new App(new Platform { Files = disk });
        IOSLogs.Begin();
    }

    /// <summary>
    /// A file that cannot be read gives an empty text, so a comparison fails and not the reading.
    /// </summary>
    string Text => Encoding.UTF8.GetString(Files.ReadGood(File) ?? []);

    /// <summary>Also when nothing else is logged, and in the file that follows a full one.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(30)]
    public void It_begins_with_what_the_reader_of_a_players_log_has_to_know(int lines)
    {
        // Thirty lines make 1,500,000 characters against a limit of 524,288, so the log has begun
        // a new file, and the facts must stand at its head again.
        for (var i = 0; i < lines; i++) Log.Info(new string('x', 50_000));

        string[] facts = ["Time: 20", $"Version: {AppUtils.GetGameVersion()}\n", $"System: {Device.System}", $"Driver: {Device.Graphics}\n", "Data: /player\n"];
        // Part 0 is what stands before the first mark, parts 1 to 5 are the facts, and the last
        // part takes all the rest unsplit.
        Assert.All(Text.Split("Log::", facts.Length + 2)[1..(facts.Length + 1)].Zip(facts), x => Assert.StartsWith(x.Second, x.First));
    }

    [Fact]
    public void It_holds_the_lines_of_this_run_and_its_crash()
    {
        Log.Warning("odd");
        LogTools.Log("a step");
        Assert.DoesNotContain("the last run", Text);
        Assert.EndsWith("\nWarning::odd\nLog:logTools:a step\n", Text);

        IOSLogs.LogCrash(disk, new InvalidOperationException("the end"));
        Assert.EndsWith("Exception::System.InvalidOperationException: the end\n", Text);
    }

    [Fact]
    public void It_has_a_limit()
    {
        for (var i = 0; i < 30; i++) Log.Info(new string('x', 50_000) + i);

        Assert.InRange(Text.Length, 1, 512 * 1024);
        // The newest line survives when older ones are dropped for the limit.
        Assert.EndsWith("x29\n", Text);
    }

    [Fact]
    public void A_full_disk_switches_it_off_and_troubles_nobody()
    {
        disk.StepsLeft = 0;
        Log.Info("lost");
        _ = Text;
        // Neither the logging, the reading nor the step may throw. The failure shows only in the
        // switch.
        app.Step(1 / 60f);

        Assert.False(IOSLogs.bUseLog);
    }

    public void Dispose() => app.Dispose();
}
