/*
 * Tests whether a server that is killed under load keeps each save it has confirmed, and how fast
 * it replies. It starts the server on a temporary folder, lets the players save for the given
 * time, kills it, starts it again on the same folder and compares the stored levels with the
 * confirmed ones. The exit code is 0 only without errors and losses.
 */
using System.Diagnostics;
using System.Globalization;

const int Players = 200;
var seconds = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 60;
var folder = Directory.CreateTempSubdirectory("brisvale-bench-").FullName;
var (server, address) = StartServer(folder);
try
{
    var players = Enumerable.Range(0, Players).Select(_ => new Player()).ToList();
    foreach (var player in players) await player.LogIn(address);

    // They go on saving until the server is gone, so the kill falls among their requests.
    using var killed = new CancellationTokenSource();
    // The starts are spread over one second, so player 100 of 200 begins after half a second and
    // the requests don't come in one burst.
    var playing = players.Select((player, i) => player.KeepSaving(address, TimeSpan.FromSeconds((double)i / Players), killed.Token)).ToList();
    await Task.Delay(TimeSpan.FromSeconds(seconds));
    // Cancelled before the kill, so that the failures which the kill causes aren't counted as
    // errors.
    killed.Cancel();
    server.Kill();
    await Task.WhenAll([.. playing, server.WaitForExitAsync()]);

    (server, address) = StartServer(folder);
    var lost = 0;
    // A higher stored level is no loss: the server may have kept a save whose reply was cut off.
    foreach (var player in players) lost += await player.StoredLevel(address) < player.Confirmed ? 1 : 0;

    var times = players.SelectMany(player => player.Milliseconds).Order().ToList();
    var errors = players.Sum(player => player.Errors);
    Console.WriteLine($"{Players} players, {seconds} s, {Player.SaveBytes / 1000} kB a save: {times.Count} saves confirmed, {errors} errors");
    Console.WriteLine($"reply after ms: median {times[times.Count / 2]:F1}, 99 % {times[times.Count * 99 / 100]:F1}, slowest {times[^1]:F1}");
    Console.WriteLine($"after the kill: {lost} players miss a confirmed save");
    return errors + lost == 0 ? 0 : 1;
}
finally
{
    server.Kill();
    server.WaitForExit();
    Directory.Delete(folder, recursive: true);
}

static (Process, string Address) StartServer(string folder)
{
    var program = Path.Combine(AppContext.BaseDirectory, "Brisvale.LocalServer.dll");
    // Port 0 lets the system choose a free one, so the address is known only from the output.
    var start = new ProcessStartInfo("dotnet", [program, "--address", "http://127.0.0.1:0", "--data", folder]) { RedirectStandardOutput = true };
    var process = Process.Start(start)!;
    // Its first line ends with its address.
    return (process, process.StandardOutput.ReadLine()!.Split(' ')[^1]);
}
