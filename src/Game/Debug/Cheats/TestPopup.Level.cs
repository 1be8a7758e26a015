/*
 * Takes the player to a chosen level of a series. SetLevel checks the choices and starts the
 * download; OnInitialAssetsLoadCallback changes the progress and starts the level only once the
 * download has succeeded. Type, key and level travel along as arguments, so changes to the input
 * in the meantime don't matter.
 */
using Match3Engine;

namespace Brisvale.Game;

public sealed partial class TestPopup
{
    static UIBackGroundDownloadPopup? DownloadPopup => UIMainController.Instance.GetWindow<UIBackGroundDownloadPopup>("BackGroundDownloadPopup");

    /// <summary>Fetches what the level needs, makes it the player's level in its series and opens its window.</summary>
    public void SetLevel()
    {
        if (!IsChosen(match3TypeText, NoSeries, "a series") || !IsChosen(match3KeyText, NoKey, "a key")) return;
        if (!TryRead(match3LevelInput, least: 1, out var level)) return;
        var (type, key) = (Enum.Parse<Match3Type>(match3TypeText.Text), match3KeyText.Text);
        // The maximum itself is refused: if it is 50, level 49 is the last one accepted.
        if (level >= Game.GameSettings.GetMaxMatch3Level(type, key))
        {
            message.Text = $"There is no level {level} in {type} {key}.";
        }
        else if (Game.backGroundBundlesLoader.InLoadingBundles())
        {
            message.Text = "A download is under way; try again after it.";
        }
        else
        {
            // Opened before the loading starts, so that the callback finds it open even if it is
            // called at once.
            DownloadPopup?.OpenPopup(forceDownload: true);
            Game.backGroundBundlesLoader.LoadInitialBundles(level, null, loaded => OnInitialAssetsLoadCallback(loaded, type, key, level));
        }
    }

    void OnInitialAssetsLoadCallback(bool result, Match3Type type, string key, int level)
    {
        DownloadPopup?.HideWindowImmediately();
        if (!result) return;
        // The default series keeps its level in the progress itself, the others in an entry for
        // each key and type.
        if (type == Match3Type.Default)
        {
            Progress.Match3Level = Progress.MaxMatch3Level = level;
            Progress.ListOpenedArea.Clear();
            AreaController.Instance!.ResetArea();
        }
        else
        {
            Game.GetMatch3Data(key, type).level = level;
        }

        match3LevelInput.Text = "";
        Close();
        var hud = UIGameWindow.Current!;
        hud.UpdateElements();
        // It saves, and tells the loader which level comes.
        hud.OnStartMatch3ButtonClick(type, key);
    }
}
