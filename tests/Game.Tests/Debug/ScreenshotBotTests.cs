/*
 * Runs the screenshot bot over the last two levels and two numbers beyond them, and checks that it
 * writes pictures of the first two and still finishes.
 */
using System.IO;
using System.Linq;
using Xunit;

namespace Brisvale.Game.Tests;

public sealed class ScreenshotBotTests
{
    [Fact]
    public void It_writes_a_picture_of_each_level_of_the_range_and_passes_over_one_that_is_missing()
    {
        using var app = new App(new Platform { Graphics = new QuietGraphics { Screen = new Vector2(64, 36) } });
        var last = ResourceManager.GetGeneralSettings().MaxLevelLimit;
        var bot = ScreenshotBot.Begin(new ScreenshotBotSettings { path = "/pictures/{0}.png", minLevel = last - 1, maxLevel = last + 2 });
        // The limit of 2000 frames keeps a bot that gets stuck from holding up the run; the next
        // assertion then fails.
        for (var frame = 0; frame < 2000 && !bot.IsDone; frame++) app.Step(1f / 30);

        Assert.True(bot.IsDone);
        var files = app.Platform.Files.FilesIn("/pictures").Order().ToList();
        Assert.Equal([$"{last - 1}.png", $"{last}.png"], files.Select(Path.GetFileName));
        Assert.Equal(64, Texture.From(app.Platform.Files.Read(files[0])!)!.Width);
    }
}
