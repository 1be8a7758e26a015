/*
 * Checks which textures are on the graphics card while scenes change, the story plays and the
 * window changes its size. Graphics made for the tests stand in for a real card and let a test
 * choose the screen. To show that nothing is uploaded too late, a test clears Card.Added at the
 * moment from which all must be there, plays on and expects the list to stay empty.
 */
using Xunit;

namespace Brisvale.Game.Tests;

/// <summary>Which pictures are on the graphics card, and in which size.</summary>
public sealed class PictureMemoryTests
{
    sealed class Reader(HeadlessGame game) : StoryPlayer(game);

    [Fact]
    public void The_pictures_of_title_town_and_board_leave_the_card_with_their_scene()
    {
        using var game = new HeadlessGame { Graphics = new Card(new Vector2(1280, 720)) };
        game.EnterTown();
        ActionManager.Instance!.Stop();
        var views = new List<SpriteView>();
        App.FindAll(views);
        var house = views.Find(view => view.WasVisible && view.Sprite != null && view.Sprite.Name.StartsWith("buildings/"))!.Sprite!.Texture;
        // One texture stands for each scene. The tuples below keep the order title, town, board.
        var (title, board) = (Assets.Load<Sprite>("meta/title/valley")!.Texture, Assets.Load<Sprite>("board/SimpleChipRed")!.Texture);
        // The opening has made ready for the window of the first level, whose goals are pieces of the board.
        Assert.Equal((false, true, true), Uploaded());

        SceneLoader.Instance!.TryStartMatch3(fromMatch3: false, showHud: false);
        Assert.Equal((false, false, true), Uploaded());
        game.Game.QuitMatch3Level();
        Assert.Equal((false, true, false), Uploaded());

        // Brings the title back onto the card although no scene shows it. After 70 seconds without
        // use it must be gone again, while the town keeps what it shows.
        title.IdOn(App.Current.Platform.Graphics);
        for (var i = 0; i < 70; i++) App.Current.Step(1);
        Assert.Equal((false, true, false), Uploaded());

        (bool, bool, bool) Uploaded()
        {
            // Textures come and go during the switch, so it has to be over, and a few frames
            // drawn, before the state means anything.
            game.Until(() => SceneLoader.IsAtRest, "the switch doesn't end");
            game.Step(4);
            return (title.IsUploaded, house.IsUploaded, board.IsUploaded);
        }
    }

    [Fact]
    public void A_scene_has_its_pictures_before_it_begins_and_keeps_them_however_long_it_waits()
    {
        var card = new Card(new Vector2(1280, 720));
        using var game = new HeadlessGame { Graphics = card, WatchesOpening = true };
        game.EnterTown();
        game.Until(() => UICharacterDialogueWindow.Current.WaitsForAccept, "nobody speaks");
        card.Added.Clear();
        // As long as the wait that drops an unused picture in the test above. If the story lost
        // its pictures meanwhile, they would be uploaded again later and appear in Added.
        for (var i = 0; i < 70; i++) App.Current.Step(1);
        // Accepts each line as soon as it waits, so that the story runs on to the window of the
        // level without a player.
        game.OnStep = () =>
        {
            if (UICharacterDialogueWindow.Current is { WaitsForAccept: true } dialogue) dialogue.AcceptButtonClick();
        };
        game.Await<UIBaseWindow>(UIConstants.WINDOW_TASK_FOR_LEVEL, seconds: 120);
        Assert.Empty(card.Added);
    }

    [Fact]
    public void The_panels_come_back_after_a_scene_with_pictures_that_are_there()
    {
        var card = new Card(new Vector2(1280, 720));
        using var player = new Reader(new HeadlessGame { Graphics = card, WatchesOpening = true, OnStart = () => Clock.Scale = 4 });
        player.Game.EnterTown();
        player.SitThrough(skip: false);
        player.Reach(130);
        player.Game.Play(5);
        player.SitThrough(skip: true);

        player.Game.OnStep = () =>
        {
            // Clears the list in every step until the scene has loaded. What remains was uploaded
            // after its beginning, including the moment when the panels return.
            if (ActionManager.IsPlaying && !ActionManager.Instance!.IsLoaded) card.Added.Clear();
        };
        player.Do(QuestSystem.Instance!.GetQuestByName("gate")!, skip: false);
        player.Game.Play(1);
        Assert.Empty(card.Added);
    }

    [Fact]
    public void A_window_that_has_grown_gets_larger_pictures_and_keeps_them_when_it_shrinks()
    {
        var card = new Card(new Vector2(1280, 720));
        using var game = new HeadlessGame { Graphics = card };
        game.EnterTown();
        ActionManager.Instance!.Stop();
        var coin = Assets.Load<Sprite>("icons/coin")!;
        // The sprite stays the same object while its texture is exchanged, so the first texture
        // and width are kept here for comparison.
        var (small, width) = (coin.Texture, coin.Area.Width);

        foreach (var size in new Vector2[] { new(1920, 1080), new(1280, 720) })
        {
            card.Screen = size;
            game.Play(1);
            // Both rounds compare with the width at the very start. The second therefore shows
            // that the larger picture stays when the window is back at 1280 by 720.
            Assert.InRange(coin.Area.Width / width, 1.25f, 1.4f);
            // Whoever still drew from the small texture would bring it back.
            Assert.Equal((true, false), (coin.Texture.IsUploaded, small.IsUploaded));
        }
    }

    [Theory]
    [InlineData(1280, 720, PictureQuality.Low)]
    [InlineData(900, 1200, PictureQuality.Low)]
    [InlineData(1600, 901, PictureQuality.Usual)]
    [InlineData(2560, 1440, PictureQuality.Sharp)]
    public void The_window_at_the_start_decides_the_size_of_the_pictures(int width, int height, PictureQuality quality)
    {
        // The size is set before the App is made, because the quality is chosen then. A window of
        // 900 by 1200 is taller than one of 1600 by 901 and still gets Low, so height alone
        // doesn't decide.
        var graphics = new QuietGraphics { Screen = new Vector2(width, height) };
        using var app = new App(new Platform { Graphics = graphics });
        Assert.Equal(quality, Assets.Quality);
    }
}
