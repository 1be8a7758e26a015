using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>Copies of the player's folder: backups that are put back, and a computer that goes on with another one's files.</summary>
sealed partial class WildGame
{
    (QuietFiles Disk, Book Book, Dictionary<string, Book> Waiting)? copy;

    void UseCopies()
    {
        if (copy is { } old && chance.Next(3) > 0) PutBack(old.Disk, old.Book, old.Waiting);
        else MakeCopy();
    }

    /// <summary>While the game runs.</summary>
    void MakeCopy()
    {
        inspector.Did("copies the game's folder");
        ledger.Look();
        Files.FinishWriting();
        copy = (device.Disk.Copy(), device.Book.Copy(), new(device.Waiting));
    }

    /// <summary>Maybe on another computer than it was made on.</summary>
    void PutBack(QuietFiles disk, Book book, Dictionary<string, Book> waiting)
    {
        Leave("close", game.Close);
        inspector.Did("puts the copy of the folder in place");
        // What was bought and not delivered yet is no matter of the folder: a real store keeps it.
        var store = disk.Persistent + LocalStore.FileName;
        var orders = device.Disk.Read(store);
        (device.Disk, device.Book, device.Waiting, device.Left) = (disk.Copy(), book.Copy(), new(waiting), null);
        device.Disk.Delete(store);
        device.Disk.Delete(store + Files.Backup);
        if (orders is not null) device.Disk.Write(store, orders);
        game.Disk = device.Disk;
        Launch();
    }
}
