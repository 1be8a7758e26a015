/*
 * Sends a player between a one-object town scene and a one-object level scene and checks what
 * survives the trip. The constructor registers both scene templates, starts the game through the
 * loader and steps five frames, so each test begins in the town. Scene changes land in `heard` as
 * "previous>current", where some tests also add their own entries to prove the order of events.
 * `player.Crash()` followed by a look at coins or level shows what had reached the disk.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>From the town into a level and back, behind the loading screen.</summary>
public sealed class SceneLoaderTests : IDisposable
{
    /// <summary>
    /// Field initializers run in textual order: the player starts the app first, and the loader is
    /// then created inside it.
    /// </summary>
    readonly TestPlayer player = new();
    readonly SceneLoader loader = SceneLoader.CreateInstance(dontDestroyOnLoad: true);
    readonly List<string> heard = [];

    public SceneLoaderTests()
    {
        Templates.Add("""<Scene name="MapScene"><Object name="town" /></Scene>""");
        Templates.Add("""<Scene name="Match3Scene"><Object name="level" /></Scene>""");
        SceneLoader.OnSceneChanged += Hear;
        loader.ContinueStartGame();
        player.Step(5);
    }

    public void Dispose()
    {
        // The event is static, so a handler left on it would keep hearing the scene changes of
        // later tests.
        SceneLoader.OnSceneChanged -= Hear;
        player.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_town_stays_as_it_is_while_a_level_is_played(bool withWindows)
    {
        if (withWindows) Assert.NotNull(UIMainController.Instance.GetWindow<UISceneLoadingScreen>("SceneLoadingScreen"));
        var town = App.FindObject("town");
        player.Game.SelectBooster(BoosterType.Hammer);
        loader.TryStartMatch3(fromMatch3: false, showHud: false);
        // Asked for while the level is already loading, the garden gets no trip of its own:
        // `heard` holds a single change into the level and the level is there afterwards.
        loader.LoadGarden();
        player.Step(120);
        Assert.True(App.FindObject("level") != null);
        Assert.True(SceneLoader.IsInLevel);

        player.Game.AddCoins(10, ignoreSave: false);
        player.Game.OnMatch3Completed += won => heard.Add(won is null ? "not played" : "played");
        player.Game.QuitMatch3Level();
        player.Step(120);
        Assert.True(App.FindObject("level") == null);
        // Same instance, not an equal one: the town was kept during the level rather than built
        // anew.
        Assert.Same(town, App.FindObject("town"));
        Assert.Equal(["SplashScene>MapScene", "MapScene>Match3Scene", "not played", "Match3Scene>MapScene"], heard);
        Assert.False(player.Game.IsAnyBoosterSelected());

        player.Game.AddCoins(10, ignoreSave: false);
        player.Crash();
        // The 300 coins at the start, 10 earned in the level and 10 in the town. Leaving the level
        // saves the first 10, which a crash during play would lose.
        Assert.Equal(320, player.Game.GetCoins());
    }

    [Fact]
    public void A_level_that_can_not_be_read_leads_back_to_the_town()
    {
        // Registered under a name already in use, this template has to take the place of the plain
        // level. Level 999 then makes its load controller fail.
        Templates.Add("""<Scene name="Match3Scene"><Object name="level"><LevelLoadController /></Object></Scene>""");
        player.Progress.Match3Level = 999;
        loader.TryStartMatch3(fromMatch3: false, showHud: false);
        player.Step(30);
        Assert.Equal(SceneLoader.Town, loader.CurrentSceneName);
        Assert.True(App.FindObject("town") != null);
        Assert.True(App.FindObject("level") == null);
        Assert.False(player.Storage.WaitForReapply);
    }

    [Fact]
    public void A_level_in_play_is_only_saved_when_it_is_asked_for()
    {
        loader.TryStartMatch3(fromMatch3: false, showHud: false);
        player.Step(20);
        player.Game.AddCoins(10, ignoreSave: false);
        player.Crash();
        Assert.Equal(300, player.Game.GetCoins());
    }

    [Fact]
    public void A_replaced_record_is_taken_over_once_on_the_way_to_the_town()
    {
        loader.TryStartMatch3(fromMatch3: false, showHud: false);
        player.Step(20);
        player.Game.OnSoftReset += () => heard.Add("reset");
        // Drops the scene changes heard so far. Later ones still come in, so the check below
        // counts the entries equal to "reset".
        heard.Clear();
        var other = new SaveUserData(init: true) { progressData = { Match3Level = 8 } };
        player.Game.SoftReset();
        GlobalStorageController.Instance.LocalStorage.SaveUserProgress(other);
        loader.LoadGarden();
        player.Step(20);
        loader.TryStartMatch3(fromMatch3: false, showHud: false);
        player.Step(20);
        Assert.Single(heard, "reset");
        // Starting again from the disk proves that the replaced record, with level 8, was kept and
        // not overwritten by the old progress.
        player.Crash();
        Assert.Equal(8, player.Game.GetMatch3Level());
    }

    [Fact]
    public void Without_a_life_the_player_pays_once_and_then_plays()
    {
        player.Progress.Hearts = 0;
        player.Step();
        var popup = UIMainController.Instance.GetWindow<UIMoreLivesPopUp>("GetMoreLives")!;
        loader.TryStartMatch3(fromMatch3: false, showHud: false);
        player.Step(60);
        Assert.True(popup.IsWindowCompletelyOpen());
        Assert.Equal("30:00", popup._timerText.Text);
        Assert.False(SceneLoader.IsInLevel);
        popup.BuyMoreButtonAction();
        player.Progress.Hearts = 4;
        // A second press, with lives in hand again, must cost nothing: 300 coins less one payment
        // of 250 leaves 50.
        popup.BuyMoreButtonAction();
        player.Step(120);
        Assert.Equal(50, player.Game.GetCoins());
        Assert.True(SceneLoader.IsInLevel);
    }

    [Fact]
    public void A_full_disk_is_told_once()
    {
        var popup = UIMainController.Instance.GetWindow<UILostConnectionPopup>("LostConnection")!;
        player.Disk.StepsLeft = 0;
        for (var i = 0; i < 2; i++)
        {
            player.Game.AddCoins(1, ignoreSave: false);
            Files.Has("");
            player.Step(60);
            Assert.Equal(i == 0, popup.IsWindowVisible());
            popup.OnAcceptButtonClick();
            player.Step(60);
        }

        // Gives the disk back before `Dispose` closes the app.
        player.Disk.StepsLeft = int.MaxValue;
    }

    void Hear(string previous, string current) => heard.Add($"{previous}>{current}");
}
