using Match3Engine;

namespace Brisvale.Game.Tests;

/// <summary>A player who wins level after level, and presses Play as soon as the town has lain open for so long.</summary>
public abstract class HurryStage : GameStage
{
    /// <summary>Each with the won level that it came after.</summary>
    protected readonly List<(int Win, string Window)> seen = [];

    /// <param name="patience">Seconds for which the town has to lie open.</param>
    /// <param name="level">The next one when the player stops, who then has time to see whether something was left.</param>
    /// <param name="rest">Seconds of that.</param>
    protected void PlayUntil(int level, float patience, float rest)
    {
        var open = 0f;
        game.Until(() =>
        {
            open = IsTownOpen() ? open + game.FrameTime : 0;
            if (game.Progress.Match3Level >= level) return open > rest;
            if (open >= patience) game.Press(Hud.Play.Transform);
            return false;
        }, "the player is stuck", seconds: 1000);
    }

    /// <summary>What the player does with a window; most are only closed.</summary>
    protected virtual bool Use(UIBaseWindow window) => false;

    /// <summary>In a level that is about to be won.</summary>
    protected virtual void Score(LevelTry level) { }

    /// <summary>Does whatever else there is to do.</summary>
    bool IsTownOpen()
    {
        if (!SceneLoader.IsAtRest) return false;
        if (SceneLoader.IsInLevel) Win();
        else if (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
        else if (!Windows.IsScreenFree()) Answer(Windows.FindWindow(Windows.GetTopActiveWindowNameId())!);
        else return !Hud.shield.Active;
        return false;
    }

    void Win()
    {
        if (game.FollowTutorial()) return;
        Bot.Listen();
        if (SessionAssistant.main == null || !SessionAssistant.main.enableUserMoveRound || LevelTry.Current is not { Outcome: null } level) return;
        Score(level);
        level.End(LevelOutcome.Won);
        game.Game.QuitMatch3Level();
    }

    void Answer(UIBaseWindow top)
    {
        var window = (game.Progress.Match3Level - 1, top is UIGameFUEWindow lesson ? lesson.Current?.Name ?? "" : top.nameId);
        if (!seen.Contains(window)) seen.Add(window);
        if (top is UIGameFUEWindow) game.FollowTutorial();
        else if (!top.IsWindowCompletelyOpen() || Use(top)) return;
        else if (top is UIMatch3TaskWindow level) level.StartLevel();
        else if (top is UICharacterDialogueWindow) Bot.Listen();
        else if (top is UIShowGetAwardPopup) game.Click(Device.ScreenSize / 2);
        else game.Escape();
    }
}
