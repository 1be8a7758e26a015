/*
 * Checks that removing a town clears what the game keeps of the player on the device and on the
 * server, and what happens when a file, the connection or the server stands in the way. The
 * constructor gives every test case its own TestServer and a TestDevice bound to it. Confirm types
 * the word into the removal window and presses its button, and the outcome then appears in a
 * message popup, which Answer reads and dismisses. A test sets up device.Line or the disk before
 * Confirm, since the request leaves from there.
 */
using Brisvale.Engine.Tests;
using Brisvale.LocalServer.Tests;
using Xunit;
using static Brisvale.Game.Tests.TestDevice;

namespace Brisvale.Game.Tests;

public sealed class DataRemovalTests : IDisposable
{
    const string Window = UIDataRemovePopup.NameId;
    /// <summary>
    /// The same popup carries the refusal of a wrong word, a failed request and the end of a
    /// removal.
    /// </summary>
    const string Message = UIConstants.POPUP_LOST_CONNECTION;

    readonly TestServer server = new();
    readonly TestDevice device;

    public DataRemovalTests() => device = new TestDevice(server);

    HeadlessGame Game => device.Game;

    public void Dispose()
    {
        device.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void Nothing_of_the_player_is_left(bool withServer, bool killed)
    {
        // Without OnStart the game gets no server address, so this case has a town that exists on
        // the device alone.
        if (!withServer) (Game.OnStart, device.Line.Online) = (null, false);
        device.EnterTown();
        Game.Game.SetUserInput("name", "Zebedee");
        Storage.GetLocalSaves().Update();
        device.Upload();
        // The .bad file belongs to the save and has to go, while thesis.txt is not the game's and
        // has to survive.
        Game.Disk.Write("/player/data.json.bad", [1]);
        Game.Disk.Write("/player/thesis.txt", [1]);
        FacebookActions.Network.PostPhoto([1], "by Zebedee", _ => { });
        InvokeHelper.Invoke(SharingManager.GetScreenShot("my-level.png", Camera.Main!, (_, _) => { }));
        Game.Until(() => Files.Has(SharingManager.GetFullPath("my-level.png")), "no picture is saved");
        Log.Error("Zebedee was here");
        // Proves that the name did reach the server, as otherwise its absence at the end would
        // show nothing.
        Assert.Equal(withServer, server.Stored.Contains("Zebedee"));

        Confirm("Confirm");
        Game.Await<UILostConnectionPopup>(Message);
        // Empties the record so that the later check sees only requests made after the removal.
        device.Line.Sent.Clear();
        // The game runs on behind the message.
        Game.Game.AddCoins(5, ignoreSave: false);
        Game.Game.ScoreData.SetMyScore(Match3Engine.Match3Type.Default, "", 1, 99, needupload: true);
        Game.Press(Message, "panel/button");
        Assert.True(App.Current.QuitAsked);
        if (killed) Game.Kill();
        else Game.Close();

        Assert.Equal(["/player/thesis.txt"], Game.Disk.FilesIn("/player"));
        Assert.Empty(device.Line.Sent);
        Assert.DoesNotContain("Zebedee", server.Stored);
    }

    [Theory]
    [InlineData("/player/data.json")]
    [InlineData("/player/post.png")]
    [InlineData("/player")]
    public void What_cant_be_deleted_is_named_and_its_town_never_comes_back(string stubborn)
    {
        var disk = new FragileFiles();
        Game.Disk = disk;
        device.EnterTown();
        Game.Game.SetUserInput("name", "Zebedee");
        Storage.GetLocalSaves().Update();
        device.Upload();
        FacebookActions.Network.PostPhoto([1], "by Zebedee", _ => { });
        // Pending writes have to land before the files are held, or there would be nothing
        // stubborn to delete.
        Files.FinishWriting();
        disk.IsFolderClosed = stubborn == disk.Persistent;
        disk.Held.Add(stubborn);

        Confirm("confirm");
        // The space and the full stop pin the whole path: " /player." is not found in "
        // /player/data.json.".
        Assert.Contains($" {stubborn}.", Game.Await<UILostConnectionPopup>(Message).titleTextElement.Text);
        Game.Press(Message, "panel/button");
        Assert.True(App.Current.QuitAsked);
        Game.Close();
        // A leftover is allowed if it is the stubborn path, the removal marker or a file without
        // content.
        Assert.DoesNotContain(disk.FilesIn("/player"), path => path != stubborn && path != "/player/removal" && disk.Read(path) is { Length: > 0 });

        Game.Start();
        // Only a held data.json stops the next start with a notice; with a held post.png the game
        // goes on to log in.
        Assert.Equal(disk.Held.Contains("/player/data.json"), UIStartNotice.IsShown);
        if (!UIStartNotice.IsShown) device.LogIn();
        Assert.DoesNotContain("Zebedee", server.Stored);

        Game.Close();
        // Once the files let go, the next start completes the removal and drops its marker.
        disk.IsFolderClosed = false;
        disk.Held.Clear();
        device.EnterTown();
        device.Upload();
        Assert.Null(Game.Game.GetUserInput("name"));
        Assert.DoesNotContain("Zebedee", server.Stored);
        Assert.False(disk.Has("/player/removal"));
    }

    [Fact]
    public void Nothing_is_removed_without_the_word_or_without_the_servers_yes()
    {
        device.Start().Reach(5, 500).LogIn();
        // Case does not matter, as other tests pass "confirm" and "Confirm", but the trailing
        // space makes the word wrong.
        Confirm("confirm ");
        Assert.Equal("To remove that town, type CONFIRM.", Answer());

        device.Line.Online = false;
        Confirm("CONFIRM");
        var offline = Answer();
        // After its button is pressed the message comes up again with the same text, so no second
        // Confirm is needed.
        Assert.Equal(offline, Game.Await<UILostConnectionPopup>(Message).titleTextElement.Text);

        device.Line.Online = true;
        device.Line.Instead = _ => TestLine.Answer("""{"status":"error","code":5}""", 500);
        Answer();
        Assert.Single(device.Line.Paths, path => path == "data.remove");
        Assert.False(GameController.DataRemove);
        Assert.True(Game.Disk.Has("/player/data.json"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void While_a_slow_server_thinks_the_player_waits(bool answers)
    {
        device.Start().Reach(5, 500).LogIn();
        device.Line.Holds = request => TestLine.PathOf(request) == "data.remove";
        if (!answers) device.Line.Cut("data.remove");
        Confirm("CONFIRM");
        Game.Play(1);
        var window = Game.Await<UIDataRemovePopup>(Window);
        Assert.True(window.waiting.Active);
        // Close, OK and Escape must do nothing while the request is out; the single data.remove
        // counted below shows that this OK sent no second one.
        Game.Press(Window, "panel/close");
        Game.Press(Window, "panel/ok");
        Game.Escape();
        Game.Play(1);
        Assert.True(window.IsWindowCompletelyOpen());

        device.Line.Release();
        Game.Await<UILostConnectionPopup>(Message);
        Assert.Equal((answers, false), (GameController.DataRemove, window.waiting.Active));
        Assert.Single(device.Line.Paths, path => path == "data.remove");
        if (answers) return;
        Answer();
        Game.Press(Window, "panel/close");
        Game.Until(() => Game.IsClosed(Window), "the window stays");
    }

    /// <summary>The server has removed all that it had, and only this device still has the town.</summary>
    [Fact]
    public void Who_closes_the_game_before_the_answer_finds_their_town_and_can_remove_it_again()
    {
        device.Start().Reach(5, 500).LogIn();
        device.Line.Holds = request => TestLine.PathOf(request) == "data.remove";
        Confirm("CONFIRM");
        Game.Play(1);
        Game.Close();
        // Released only after the game has closed, so no one is left to hear the answer.
        device.Line.Release();

        device.Start().LogIn();
        Assert.Equal(5, Storage.GetLocalSaves().progressData.Match3Level);
        Confirm("CONFIRM");
        Game.Await<UILostConnectionPopup>(Message);
        Game.Close();
        Assert.Empty(Game.Disk.FilesIn("/player"));
    }

    [Fact]
    public void A_deleted_save_takes_its_backups_along()
    {
        device.Start().Reach(5, 500).LogIn();
        device.Reach(6, 500).Upload();
        Game.Disk.Write("/player/data.json.bad", [1]);
        Storage.DeleteSave();
        Game.Close();
        // "/data" covers both data.json and data.json.bad; closing after DeleteSave must not write
        // them again.
        Assert.DoesNotContain(Game.Disk.FilesIn("/player"), file => file.Contains("/data") || file.Contains("/prefs"));
    }

    /// <summary>
    /// Needs a running game with its windows loaded. The window itself judges the word: OkButton is
    /// active only for a fitting one, and otherwise the gray button is pressed, which brings up the
    /// refusal.
    /// </summary>
    void Confirm(string word)
    {
        var window = UIMainController.Instance.GetWindow<UIDataRemovePopup>(Window)!;
        if (!window.IsWindowVisible()) window.OpenWindow();
        window.inputField.Text = word;
        Game.Press(Window, window.OkButton.Active ? "panel/ok" : "panel/gray");
    }

    /// <summary>Presses the message's button; gives what it said.</summary>
    string Answer()
    {
        var text = Game.Await<UILostConnectionPopup>(Message).titleTextElement.Text;
        Game.Press(Message, "panel/button");
        Game.Play(0.5f);
        return text;
    }
}
