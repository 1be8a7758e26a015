/*
 * Opens the quit popup in a headless app, spoils one part of it at a time and checks that
 * WindowFlaws.Of names the flaw by the part's path. Flaws is worked out at each reading, so a test
 * can change a part and read again without a step.
 */
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class WindowFlawsTests : IDisposable
{
    readonly App app = App.Headless(seed: 1);
    readonly UIBaseWindow window;

    public WindowFlawsTests()
    {
        window = UIMainController.Instance.GetWindow(UIConstants.POPUP_QUIT_GAME)!;
        window.OpenWindow();
        // One second of frames, so that the window is judged when it has opened and not on its
        // way.
        for (var frame = 0; frame < 30; frame++) app.Step(1f / 30);
    }

    List<string> Flaws => WindowFlaws.Of(window, app.Platform.Graphics.Screen);

    public void Dispose() => app.Dispose();

    [Theory]
    [InlineData("#!#Stay#!#", "lacks its text")]
    [InlineData("Stay for a while longer, and have another cup of tea with us", "is too small")]
    public void A_text_that_is_missing_or_has_no_room_is_named(string text, string flaw)
    {
        // The untouched window must have no flaw, or the single one found below might not come
        // from the text.
        Assert.Empty(Flaws);
        Part("panel/stay/text").Get<Label>()!.Text = text;

        Assert.StartsWith("panel/stay/text " + flaw, Assert.Single(Flaws));
    }

    [Fact]
    public void Chequers_count_only_while_they_are_shown()
    {
        Part("panel/stay").Get<Picture>()!.Sprite = Assets.NoPicture;
        Assert.Equal(["panel/stay has no picture"], Flaws);

        Part("panel/stay").SetActive(false);
        Assert.Empty(Flaws);
    }

    [Fact]
    public void A_button_off_the_screen_is_named_once_unless_a_mask_cuts_it()
    {
        ((UiRect)Part("panel/stay").Transform).AnchoredPosition = new Vector2(900, 0);
        Assert.Equal(["panel/stay leaves the screen"], Flaws);

        // The button stays where it was; only the mask on its parent makes the same place
        // acceptable.
        Part("panel").Add<RectMask>();
        Assert.Empty(Flaws);
    }

    SceneObject Part(string path) => window.Transform.Child(path)!.Host;
}
