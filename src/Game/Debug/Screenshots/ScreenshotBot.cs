using System.IO;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>Builds a range of levels one after the other and writes a picture of each. It needs no player and changes none.</summary>
public sealed class ScreenshotBot : Behaviour
{
    /// <summary>Seconds in which the first chips fall and whatever matches by itself is gone.</summary>
    const float SettleTime = 10;

    ScreenshotBotSettings settings = null!;
    Routine? work;

    public bool IsDone => work is { Running: false };

    /// <summary>Opens the level's scene for the bot alone: no level begins there by itself, and nobody speaks.</summary>
    public static ScreenshotBot Begin(ScreenshotBotSettings settings)
    {
        var host = new SceneObject(nameof(ScreenshotBot));
        Scenes.Keep(host);
        var bot = host.Add<ScreenshotBot>();
        Scenes.ActiveChanged += TakeOver;
        Scenes.Load(SceneLoader.Level);
        return bot;

        void TakeOver(Scene? before, Scene level)
        {
            Scenes.ActiveChanged -= TakeOver;
            LevelLoadController.Instance!.AutoLoad = false;
            HUDController.CurrentStagePhase = HUDController.GameStagePhase.None;
            FieldCamera.ShowField();
            bot.SetBot(settings);
        }
    }

    public void SetBot(ScreenshotBotSettings settings)
    {
        this.settings = settings;
        (LevelLoadController.Match3Type, LevelLoadController.LevelKey) = (settings.match3Type, settings.match3TypeKey);
        work = Run(GetScreens());
    }

    Steps GetScreens()
    {
        for (var level = settings.minLevel; level < settings.maxLevel; level++) yield return Run(MakeScreenShot(level));
    }

    Steps MakeScreenShot(int level)
    {
        yield return Wait.Until(static () => FieldCamera.IsFieldShown);
        if (!LevelLoadController.HasLevel(level) || LevelLoadController.GetFieldData(level, cached: false) is null)
        {
            Log.Error($"There is no level {level} to take a picture of");
            yield break;
        }

        if (settings.randomSeed >= 0) Rand.Seed = settings.randomSeed;
        LevelLoadController.LoadLevel(level);
        yield return Wait.Seconds(SettleTime);
        yield return Wait.EndOfFrame;
        Write(string.Format(settings.path, level));
    }

    static void Write(string file)
    {
        try
        {
            Files.Put(Path.GetFullPath(file), FieldCamera.Instance!.Camera.Shoot().Png());
            Log.Info($"Wrote {file}");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be written: {e.Message}");
        }
    }
}
