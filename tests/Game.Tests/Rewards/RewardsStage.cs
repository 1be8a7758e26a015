using Match3Engine;

namespace Brisvale.Game.Tests;

/// <summary>The whole game, with a player who has come some way. Monday 1 June 2026, noon, unless a test says otherwise.</summary>
public abstract class RewardsStage : GameStage
{
    protected const string AwardPopup = UIShowGetAwardPopup.WindowName;

    protected static GeneralSettings General => ResourceManager.GetGeneralSettings();

    protected static int ShownCoins => int.Parse(Hud.currencyController.GetCurrencyItem(SoftCurrencyType.Coins).text.Text.Replace(" ", ""));

    /// <summary>All that can be granted, to see whether something was.</summary>
    protected string Owned => $"{Coins} coins, boosters {string.Join(' ', game.Progress.Boosters)}, " +
        $"unlimited until {game.Progress.InfinityLivesFinishTime}, inbox {RequestsManager.Instance!.requests.Count}";

    /// <summary>In the town, before that level.</summary>
    protected void Arrive(int level = 1)
    {
        Enter();
        game.Progress.Match3Level = game.Progress.MaxMatch3Level = level;
        game.Progress.BagUnlock = true;
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Hud.UpdateElements();
        game.Play(0.5f);
    }

    protected void KillAndRestart()
    {
        game.Kill();
        Enter();
    }

    protected static void SkipCutscenes()
    {
        while (ActionManager.IsPlaying) ActionManager.Instance!.NextStage();
    }

    /// <summary>Taps the award away and lets it land.</summary>
    protected void TakeAward()
    {
        var popup = game.Await<UIShowGetAwardPopup>(AwardPopup);
        game.Until(() => popup.TapToContinue.Active, "the award never asks for a tap");
        game.Press(AwardPopup, "anywhere");
        game.Play(1.5f);
    }

    protected void Press(SceneObject button)
    {
        game.Until(() => button.ActiveInScene && Hud.IsBottomShown, $"no button {button.Name}");
        game.Play(0.5f);
        game.Press(button.Transform);
    }

    protected void CloseAll()
    {
        for (var tries = 0; tries < 5 && !Windows.IsScreenFree(); tries++)
        {
            Windows.CloseAllWindowByEscape();
            game.Play(0.8f);
        }
    }

    /// <summary>Through the window before it, until the board takes moves.</summary>
    protected void StartLevel()
    {
        if (!Windows.IsWindowVisible(UIConstants.WINDOW_TASK_FOR_LEVEL)) Hud.OnStartMatch3ButtonClick();
        game.Press(UIConstants.WINDOW_TASK_FOR_LEVEL, "panel/play");
        game.Until(() => SceneLoader.IsInLevel && LevelTry.Current != null && SessionAssistant.logic != null, "no level");
    }

    void Enter()
    {
        game.EnterTown();
        game.Step(2);
        SkipCutscenes();
        game.Step(2);
    }
}
