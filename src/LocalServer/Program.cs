using System.Globalization;
using Brisvale.LocalServer;
using Microsoft.Data.Sqlite;

// Numbers read and print alike on every machine.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
if (args.Contains("--help"))
{
    Console.WriteLine(Settings.Usage);
    return 0;
}

try
{
    await using var server = await GameHost.Start(Settings.Read(args), Console.Error);
    Console.WriteLine($"Serving. Play with: ./play --server {server.Address}");
    await server.WaitForShutdown();
    return 0;
}
catch (Exception e) when (e is IOException or FormatException or InvalidOperationException or UnauthorizedAccessException or SqliteException)
{
    Console.Error.WriteLine($"The server can't start: {e.Message}");
    return 1;
}
