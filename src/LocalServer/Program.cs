/*
 * Does one of two jobs with the same settings: it makes the database forget a player's password,
 * or it serves until shutdown. Help and finished jobs end with exit code 0; the failures listed in
 * the catch end with 1 and a message on the error output.
 */
using System.Globalization;
using Brisvale.LocalServer;
using Microsoft.Data.Sqlite;

// Numbers read and print alike on every machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
// Comes before the settings are read, as Settings.Read would refuse a lone --help for lacking its
// value.
if (args.Contains("--help"))
{
    Console.WriteLine(Settings.Usage);
    return 0;
}

try
{
    var settings = Settings.Read(args);
    if (settings.NewPassword is { } name)
    {
        using var db = new Database(settings.Data);
        if (new SocialNetwork(db, TimeProvider.System).ForgetPassword(name) is not { } player) throw new FormatException($"nobody here is called \"{name}\"");
        Console.WriteLine($"Whoever signs in as {player} next chooses the new password.");
        return 0;
    }

    await using var server = await GameHost.Start(settings, Console.Error);
    Console.WriteLine($"Serving. Play with: ./play --server {server.Address}");
    await server.WaitForShutdown();
    return 0;
}
catch (Exception e) when (e is IOException or FormatException or InvalidOperationException or UnauthorizedAccessException or SqliteException)
{
    Console.Error.WriteLine($"The server can't {(args.Contains("--newPassword") ? "do that" : "start")}: {e.Message}");
    return 1;
}
