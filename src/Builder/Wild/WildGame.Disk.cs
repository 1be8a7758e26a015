using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Roaming;

/// <summary>Days on which the player's folder takes nothing, or can't be read. When they are over, everything is as it was.</summary>
sealed partial class WildGame
{
    /// <summary>The share of steps after which one comes.</summary>
    const double StubbornDays = 0.01;

    const int UnsavedSteps = 20;

    /// <summary>Each is needed for a start, and has to stay what it is.</summary>
    static readonly string[][] NeededFiles = [[PlayerFiles.Record, PlayerFiles.StartRecord], ["prefs.json"], ["vault.key"], ["vault.dat"], [Device.IdFile]];

    void MeetStubbornDisk()
    {
        Leave("close", game.Close);
        if (chance.Next(2) == 0) PlayUnsaved();
        else FindFileClosed(NeededFiles[chance.Next(NeededFiles.Length)]);
        game.Disk = device.Disk;
        Launch();
    }

    /// <summary>Offline: what reaches a server is no longer as it was.</summary>
    void PlayUnsaved()
    {
        inspector.Did("the folder takes nothing");
        game.Disk = new StubbornDisk(device.Disk) { TakesNothing = true };
        var (trouble, book, forget) = (line.Trouble, device.Book, ledger.RememberDeliveries());
        (isSafe, line.Trouble, device.Book) = (true, Trouble.NoNetwork, book.Copy());
        Launch();
        for (var left = UnsavedSteps; left > 0 && inspector.Faults == 0 && !App.Current.QuitAsked; left--)
        {
            crashes.Look();
            if (MeetsServer()) continue;
            if (chance.NextDouble() < Whim) whims.PressAnything();
            else Act();
        }

        crashes.End("unsaved end", () => End(game.Close));
        forget();
        (isSafe, line.Trouble, device.Book) = (false, trouble, book);
    }

    void FindFileClosed(string[] names)
    {
        inspector.Did($"{names[0]} can't be read");
        game.Disk = new StubbornDisk(device.Disk) { Closed = names };
        game.Start();
        if (UIStartNotice.IsShown != names.Any(name => device.Disk.Has($"{device.Disk.Persistent}/{name}"))) inspector.Fault($"the game begins without {names[0]}");
        game.Play(1);
        game.Close();
    }
}
