namespace Bench.Journey;

/// <summary>Prepares the long run of the game itself.</summary>
static class Soak
{
    /// <summary>Leaves the record of a new player in the folder, whose lives don't run out for an hour: the auto-player loses many levels.</summary>
    public static void MakePlayer(string data)
    {
        using var game = new HeadlessGame { Disk = new DiskFiles(data) };
        // This clock runs ahead of the real one, and a clock that is turned back takes such lives away.
        game.Utc = DateTime.UtcNow.AddMinutes(-5);
        game.EnterTown();
        game.Game.UseInfinityLives(seconds: 3600);
        game.Close();
    }
}
