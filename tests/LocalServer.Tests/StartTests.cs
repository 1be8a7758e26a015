using System.Diagnostics;
using System.IO;
using Xunit;

namespace Brisvale.LocalServer.Tests;

/// <summary>What the program itself says to somebody whose server doesn't start.</summary>
public sealed class StartTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("brisvale-server-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData("http://127.0.0.1:99999", "99999", "65535")]
    [InlineData("http://127.0.0.1:518O", "518O", "65535")]
    [InlineData("http://203.0.113.7:5180", "203.0.113.7:5180")]
    public void An_address_that_cant_be_had_is_named(string address, params string[] words) => Assert.All(words, word => Assert.Contains(word, Start(address)));

    /// <summary>"Ann Lee" without quotes would be Ann, and no name at all a server that starts.</summary>
    [Theory]
    [InlineData("Lee", "--newPassword", "Ann", "Lee")]
    [InlineData("--newPassword", "--newPassword")]
    [InlineData("folder", "--newPassword", "--data", "folder")]
    public void What_belongs_to_no_option_is_named(string word, params string[] options) =>
        Assert.Contains(word, Assert.Throws<FormatException>(() => Settings.Read(options)).Message);

    /// <summary>The last one is well until somebody asks for the rows in its middle.</summary>
    [Theory]
    [InlineData(0, 100)]
    [InlineData(100, 4000)]
    [InlineData(40_000, 60_000)]
    public void A_damaged_file_is_named_with_what_to_do(int from, int to)
    {
        var file = Path.Combine(folder, "players.db");
        using (var db = new Database(folder))
            for (var i = 0; i < 1000; i++)
                db.Run($"INSERT INTO people VALUES ({"id " + i}, {"name " + i}, '', x'', x'', NULL)");
        var bytes = File.ReadAllBytes(file);
        bytes.AsSpan(from..to).Fill(7);
        File.WriteAllBytes(file, bytes);

        var words = Start("http://127.0.0.1:0");
        Assert.Contains(file + " is damaged", words);
        Assert.Contains("move it away", words);
    }

    /// <summary>Gives what it writes for the errors.</summary>
    string Start(string address)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(GameHost).Assembly.Location, "--address", address, "--data", folder]) { RedirectStandardOutput = true, RedirectStandardError = true })!;
        // One that serves says so, and goes on until it is ended.
        var serves = program.StandardOutput.ReadLine();
        if (serves is not null) program.Kill();
        var words = program.StandardError.ReadToEnd();
        program.WaitForExit();
        Assert.Null(serves);
        Assert.Equal(1, program.ExitCode);
        Assert.StartsWith("The server can't start: ", words);
        Assert.DoesNotContain("   at ", words);
        return words;
    }
}
