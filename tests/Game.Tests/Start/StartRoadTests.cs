/*
 * Follows the way from the title to the town and into a level with no server given, and watches
 * the loading screen on it. Each test drives its own HeadlessGame: Press acts as the player, Until
 * and Play let time pass, and OnStep records what the screen shows in every step. The recorded
 * texts and fills are compared afterwards, so a state that lasted one step counts too.
 */
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>From the splash to the town, without a server.</summary>
public sealed class StartRoadTests : IDisposable
{
    readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Play_leads_to_the_town_and_a_new_player_sees_the_terms_once()
    {
        var scenes = new List<string>();
        void Hear(string previous, string current) => scenes.Add($"{previous}>{current}");
        SceneLoader.OnSceneChanged += Hear;
        game.Start();
        game.Play(2);
        Assert.False(Scenes.IsLoaded(SceneLoader.Town));

        game.Press("StartScreen", "play");
        // Asks for the same start a second time while the first is under way. The list of scenes
        // must still hold a single change.
        SceneLoader.Instance!.StartGame();
        game.Until(() => game.IsInTown, "no town", seconds: 1.5f);
        // The event is static and would go on calling this handler after the test, so it is taken
        // off before the checks.
        SceneLoader.OnSceneChanged -= Hear;
        Assert.Equal(["SplashScene>MapScene"], scenes);
        Assert.True(game.IsClosed("StartScreen"));
        game.Press("AcceptTermsPopup", "panel/buttons/accept");
        game.Until(() => game.IsClosed("AcceptTermsPopup"), "the terms stay");

        game.Start();
        game.Press("StartScreen", "play");
        game.Until(() => game.IsInTown, "no town");
        game.Play(1);
        Assert.True(game.IsClosed("AcceptTermsPopup"));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void The_bar_stands_still_while_the_town_waits_for_the_splash_and_then_only_grows()
    {
        game.Start();
        game.Play(1);
        // With the splash shown again, the town has to wait although play has been pressed.
        SceneLoader.Instance!.ShowSplashScreen();
        game.Press("StartScreen", "play");
        var screen = game.Await<UISceneLoadingScreen>("SceneLoadingScreen");
        var (bar, texts) = (screen.progressBar, new HashSet<string>());
        game.OnStep = () => texts.Add(screen.loadingTextElement.Text);
        game.Play(4);
        // The set keeps each text once, and ordinal order puts the shorter ones first. The number
        // stays at 0 while only the dots move, and they go without a text of two.
        Assert.Equal(["Loading 0%", "Loading 0%.", "Loading 0%..."], texts.Order(StringComparer.Ordinal));
        Assert.Equal(0, bar.Fill);
        Assert.False(Scenes.IsLoaded(SceneLoader.Town));

        var fills = new List<float>();
        game.OnStep = () => fills.Add(bar.Fill);
        SceneLoader.Instance.HideSplashScreen();
        game.Until(() => game.IsInTown, "no town");
        // Equal to its own sorted copy, so the bar never went back. The value between 0.6 and 1
        // shows that it didn't simply jump to full at the end.
        Assert.Equal(fills.Order(), fills);
        Assert.Contains(fills, fill => fill is > 0.6f and < 1);
        Assert.Equal(1, fills[^1]);
    }

    [Fact]
    public void The_bar_is_full_before_the_clouds_part()
    {
        game.EnterTown();
        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        var screen = game.Await<UISceneLoadingScreen>("SceneLoadingScreen");
        // Stops as soon as the screen begins to close, when the bar must already be full. The
        // moving dots are cut off before the text is compared.
        game.Until(() => screen.CurrentState == UIBaseWindow.WindowState.CloseAnimation, "no level");
        Assert.Equal(("Loading 100%", 1), (screen.loadingTextElement.Text.TrimEnd('.'), screen.progressBar.Fill));
    }

    [Fact]
    public void No_hint_is_read_again_before_all_others()
    {
        List<string> atStart = [], later = [];
        for (var run = 0; run < 6; run++)
        {
            game.EnterTown();
            var screen = (UISceneLoadingScreen)UIMainController.Instance.FindWindow("SceneLoadingScreen")!;
            // The screen has closed by now but still holds the text it showed on the way into the
            // town.
            atStart.Add(screen.hintTextElement.Text);
            for (var way = 0; way < 3; way++)
            {
                screen.OpenWindow();
                later.Add(screen.hintTextElement.Text);
                game.Play(1);
                screen.CloseWindow();
                game.Play(2);
            }

            // The game is closed between runs, so the order of the hints at the start has to be
            // remembered across them.
            game.Close();
        }

        foreach (var hints in (List<string>[])[atStart, later])
        {
            var all = hints.Distinct().Count();
            Assert.Equal(3, all);
            // Slides over the list in groups of three, the number of hints: 0 to 2, then 1 to 3,
            // and so on to the end. A repeat within any group means that a hint came back too
            // early.
            for (var i = all; i <= hints.Count; i++) Assert.Distinct(hints[(i - all)..i]);
        }
    }

    [Fact]
    public void A_start_that_needs_a_social_login_and_has_none_stays_at_the_title()
    {
        game.Start();
        SceneLoader.Instance!.StartGame(fbLoginRequired: true);
        game.Play(1);
        Assert.True(game.IsClosed("SceneLoadingScreen"));

        // The failed attempt must leave nothing locked: an ordinary press still leads to the town.
        game.Press("StartScreen", "play");
        game.Until(() => game.IsInTown, "no town");
    }
}
