/*
 * Runs the headless game on a disk whose writes can be stopped and whose files can be closed, and
 * checks what the player is told and what is left afterwards. One FragileFiles is handed to the
 * HeadlessGame of each test, so whatever a test sets on the disk acts on the running game. The
 * closed files are set up between two starts: play first, end the game, spoil the files, then
 * start again.
 */
using System.Linq;
using Brisvale.Engine.Tests;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Disks that take nothing, and files that they don't give.</summary>
public sealed class StubbornDiskTests : IDisposable
{
    const string Message = UIConstants.POPUP_LOST_CONNECTION;

    readonly FragileFiles disk = new();
    readonly HeadlessGame game;

    public StubbornDiskTests() => game = new HeadlessGame { Disk = disk };

    public void Dispose() => game.Dispose();

    [Fact]
    public void Who_can_save_nothing_hears_it_once_and_plays_on()
    {
        disk.StepsLeft = 0;
        game.EnterTown();
        Save();
        Assert.Contains("/player takes no files", game.Await<UILostConnectionPopup>(Message).titleTextElement.Text);
        game.Escape();
        game.Play(1);

        Save();
        game.Play(1);
        // The second save fails as well, but the popup that Escape closed must stay closed.
        Assert.True(game.IsClosed(Message));
        // 300 and twice 5: the coins stay in play although neither save reached the disk.
        Assert.Equal(310, game.Game.GetCoins());
        Assert.All(game.Errors, error => Assert.Contains("the disk is full", error));

        // The frames don't wait for the disk, and twenty seconds of them can be over before a busy machine comes to it.
        void Save()
        {
            game.Game.AddCoins(5, ignoreSave: false);
            Files.FinishWriting();
        }
    }

    /// <summary>The last of these is the one of the last good start.</summary>
    [Theory]
    [InlineData(305, "data.json")]
    [InlineData(300, "data.json", "data.json.old")]
    [InlineData(null, "data.json", "data.json.old", "data-start.json", "data-start.json.old")]
    [InlineData(null, "prefs.json", "prefs.json.old")]
    [InlineData(null, "vault.key")]
    [InlineData(null, "device-id")]
    public void A_closed_file_gives_way_to_its_copy_and_nothing_new_takes_its_place(int? coins, params string[] names)
    {
        game.EnterTown();
        Vault.Set("token", "hush");
        // Two saves make the copies differ: data.json holds 310 coins, data.json.old 305 and
        // data-start.json 300, so the amount tells which file was read.
        game.Game.AddCoins(5, ignoreSave: false);
        game.Game.AddCoins(5, ignoreSave: false);
        game.Kill();
        foreach (var name in names) disk.Closed.Add($"/player/{name}");

        game.Start();
        Assert.Equal(coins is null, UIStartNotice.IsShown);
        if (coins is not null)
        {
            game.EnterTown();
            Assert.Equal(coins, game.Game.GetCoins());
            return;
        }

        game.Click(new(480, 60));
        game.Close();
        disk.Closed.Clear();
        game.EnterTown();
        // The newest save of 310 coins and the token are back once the files open again, so the
        // start that showed the notice wrote nothing over them.
        Assert.Equal((310, "hush"), (game.Game.GetCoins(), Vault.Get("token")));
    }

    [Theory]
    [InlineData("prefs.json", "prefs.json.old")]
    [InlineData("prefs.json.old", "prefs.json")]
    [InlineData("vault.key", "vault.key.old")]
    [InlineData("data.json", "data.json.old", "data-start.json")]
    [InlineData("data-start.json", "data.json", "data.json.old")]
    [InlineData("town.json", "data.json", "data.json.old", "data-start.json")]
    public void The_first_start_names_a_closed_file_whose_copies_are_damaged(string closed, params string[] damaged)
    {
        game.EnterTown();
        game.Close();
        // The closed file gets garbage too, so nothing readable lies behind it, and the notice has
        // to name its path all the same.
        foreach (var name in damaged.Append(closed)) disk.Write($"/player/{name}", "garbage"u8);
        disk.Closed.Add($"/player/{closed}");

        game.Start();
        Assert.Contains($"/player/{closed}", App.Find<UIStartNotice>()!.text.Text);
    }
}
