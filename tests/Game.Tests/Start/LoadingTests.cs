/*
 * Checks small parts of the start on their own: the length of a splash, a covering picture, the
 * loading texts, the connection probe, and what becomes of a record made only in memory. Where a
 * test makes its own App, time passes only through Step, so durations are counted in steps of 0.1
 * seconds. The last test runs the whole game through HeadlessGame instead.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class LoadingTests
{
    [Fact]
    public void A_splash_takes_the_last_times_that_are_meant_for_this_system()
    {
        using var app = App.Headless();
        var here = OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "OSX" : "Linux";
        Templates.Add($"""
            <Ui name="Logo"><Picture /><UISplashScreen><splashes><item image="#self" fadeOutDuration="9"><ovverideTimes>
              <item platform="{here}" fadeOutDuration="9" /><item platform="{here}" fadeOutDuration="1" /><item platform="Android" />
            </ovverideTimes></item></splashes></UISplashScreen></Ui>
            """);
        var (splash, isOver) = (Templates.Make("Logo").Get<UISplashScreen>()!, false);
        splash.Final.Add(() => isOver = true);

        // Eight steps are 0.8 seconds, short of the 1 in the last matching item, and six more make
        // 1.4. The 9 of the image itself or of the first match would still be running then.
        for (var i = 0; i < 8; i++) app.Step(0.1f);
        Assert.False(isOver);
        for (var i = 0; i < 6; i++) app.Step(0.1f);
        Assert.True(isOver);
    }

    [Fact]
    public void The_titles_picture_covers_its_window_before_the_first_frame()
    {
        using var app = App.Headless();
        Templates.Add("""<Ui name="Room" size="400 200"><Ui name="picture" size="100 100"><UICoverParent /></Ui></Ui>""");
        // Covering 400 by 200 with 100 by 100 takes the larger of 4 and 2. No step comes before
        // the check, so the scale has to be right as soon as the template is made.
        Assert.Equal(4, Templates.Make("Room").Transform.Child(0)!.LocalScale.X);
    }

    [Fact]
    public void Each_kind_of_loading_has_its_texts()
    {
        using var player = new TestPlayer();
        foreach (var mode in (BaseLoadingMode[])[new DefaultLoadingMode(), new ResourcesLoadingMode(), new LocationsLoadingMode()])
        {
            Assert.DoesNotContain("LoadingScreen", mode.GetLoadingEndAnimationText());
            Assert.Equal(mode.GetLoadingEndAnimationText() + "…", mode.GetLoadingStartAnimationText());
        }

        Assert.Equal("100%", new LocationsLoadingMode().GetProgressText());
    }

    [Theory]
    [InlineData(true, false, true)]
    [InlineData(false, false, false)]
    [InlineData(true, true, false)]
    public void A_probe_succeeds_only_with_a_good_answer_in_time(bool isThere, bool isSilent, bool expected)
    {
        using var app = new App(new Platform { Http = new PackServer { IsSilent = isSilent } });
        List<bool> answers = [];

        InvokeHelper.Invoke(NetworkUtilities.CheckInternetConnectionStepper(PackServer.Address + (isThere ? PackServer.ListPath : "lost"), 1, answers.Add));
        // 1.5 seconds, longer than the limit of 1 given to the probe, so that a silent server has
        // had time to count as a failure. The list then shows that the answer came exactly once.
        for (var i = 0; i < 15; i++) app.Step(0.1f);

        Assert.Equal([expected], answers);
    }

    [Fact]
    public void A_record_that_was_made_only_in_memory_is_dropped_when_no_server_answers()
    {
        using var game = new HeadlessGame();
        game.Start();
        var storage = GlobalStorageController.Instance.LocalStorage;
        storage.ClearSave();
        var made = storage.GetNewLocalSaves();

        game.Press(UIConstants.WINDOW_START_SCREEN, "play");
        game.Until(() => game.IsInTown, "the town doesn't come");

        // Compares the objects, not their contents: the town must run on another record than the
        // one made above, and that one must have reached the disk.
        Assert.NotSame(made, storage.GetLocalSaves());
        Assert.True(StorageController.Instance!.SaveExists());
    }
}
