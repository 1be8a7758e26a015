/*
 * Fetches the screenshot bot's settings asset by its fixed name.
 */
namespace Brisvale.Game;

public static partial class ResourceManager
{
    public static ScreenshotBotSettings GetScreenshotBotSettings() => Essential<ScreenshotBotSettings>("ScreenshotBotSettings");
}
