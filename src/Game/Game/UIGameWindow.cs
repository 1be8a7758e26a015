using System.Globalization;
using Match3Engine;

namespace Brisvale.Game;

/// <summary>The town's HUD, with the windows that open inside it.</summary>
public class UIGameWindow : UISimpleWindow
{
    // Set by the template.

    /// <summary>All of them.</summary>
    public SceneObject hudElements;

    public UIElementBaseAnimation topElementsAnimation;
    public UIElementBaseAnimation bottomRightElementsAnimation;

    /// <summary>On the button that starts the next level.</summary>
    public Label CurrentLevelTextElement;

    /// <summary>None while there is no interface.</summary>
    public static UIGameWindow? Current =>
        UIMainController.HasInstance ? UIMainController.Instance.FindWindow(UIConstants.WINDOW_GAME_UI) as UIGameWindow : null;

    /// <summary>Minutes and seconds, with the hours in front when there are some. Whole days don't show.</summary>
    public static string GetTimeFormat(int seconds)
    {
        var time = TimeSpan.FromSeconds(Math.Max(0, seconds));
        return time.ToString(time.Hours == 0 ? @"mm\:ss" : @"hh\:mm\:ss");
    }

    /// <summary>A window whose template lies in downloaded content; none while that isn't loaded.</summary>
    public UIBaseWindow? LoadBundleUI(string nameId) => null;

    public override void TryCloseWindowByEscapeButton() => UIMainController.Instance.ShowQuitGameWindow();

    public void ShowHUD()
    {
        if (GameController.Instance is { } game) CurrentLevelTextElement.Text = "Level " + game.GetMatch3Level().ToString(CultureInfo.InvariantCulture);
        topElementsAnimation.ShowElement(UIAnimationMode.Default);
        bottomRightElementsAnimation.ShowElement(UIAnimationMode.Default);
    }

    public void HideHUD()
    {
        topElementsAnimation.HideElement(UIAnimationMode.Default);
        bottomRightElementsAnimation.HideElement(UIAnimationMode.Default);
    }

    /// <summary>In the town, whether they have moved in or not.</summary>
    public void ShowHUDElements() => hudElements.SetActive(true);

    /// <summary>While the player is in a level.</summary>
    public void HideHUDElements() => hudElements.SetActive(false);

    /// <summary>Opens the window of the player's next level, or tells that there is none yet.</summary>
    public void OnStartMatch3ButtonClick() => OnStartMatch3ButtonClick(Match3Type.Default);

    public void OnStartMatch3ButtonClick(Match3Type type, string key = "")
    {
        if (GameController.Instance is not { } game) return;
        if (game.GetMatch3Level(key, type) >= game.GameSettings.GetMaxMatch3Level(type, key))
        {
            UIMainController.Instance.GetWindow<UIMaxMatch3LevelPopup>(UIConstants.POPUP_MAX_MATCH3_LEVEL)?.OpenPopup();
            return;
        }

        StorageController.Instance!.SaveAll(fromMatch3: false);
        LevelLoadController.SetKey(key);
        LevelLoadController.SetMatch3Type(type);
        LevelLoadController.SetCurrentLevelNum();
        UIMainController.Instance.GetWindow(UIConstants.WINDOW_TASK_FOR_LEVEL)?.OpenWindow();
    }
}
