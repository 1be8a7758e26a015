using Match3Engine;

namespace Brisvale.Game;

/// <summary>The button that leads to the next level, and the way through the area beside it.</summary>
public sealed partial class UIGameWindow
{
    /// <summary>When the button's level changes, as a share of its jump.</summary>
    const float CaptionChange = 0.6f;

    // Set by the template.
    public Button Play;
    public Label CurrentLevelTextElement;

    /// <summary>Shows how hard the level is, with the picture of one of the three children of <see cref="playButtonChange"/>.</summary>
    public Picture playButton;

    public SceneObject playButtonChange;
    public TweenPlayer playBtnTween;
    public TweenPlayer playBtnTextTween;
    public Picture sweepImg;
    public Material sweepMat;
    public Label areaName;
    public Label LevelProgressTextElement;
    public Picture MapMain;
    public Picture MapProgress;
    public Transform MapSkeleton;

    /// <summary>Leads to the levels of the animal areas.</summary>
    public SceneObject additionalMatch3Play;

    AreaType? shownArea;

    /// <summary>Opens the window of the player's next level, or tells that there is none.</summary>
    public void OnStartMatch3ButtonClick() => OnStartMatch3ButtonClick(Match3Type.Default);

    /// <summary>A level takes the place of the page that led to it. False when there is none: that notice leads back to the page.</summary>
    public bool OnStartMatch3ButtonClick(Match3Type type, string key = "")
    {
        if (GameController.Instance is not { } game) return false;
        if (type == Match3Type.Area && key == "") key = game.AnimalAreaController.activeData?.key ?? "";
        var root = UIMainController.Instance;
        if (!game.HasLevelIn(type, key))
        {
            // After a side series the popup leads on to the main levels.
            var isOnlySide = type != Match3Type.Default && game.HasNextLevel;
            root.GetWindow<UIMaxMatch3LevelPopup>(UIConstants.POPUP_MAX_MATCH3_LEVEL)?.OpenWindow(isOnlySide ? "MaxMatch3LevelPopup.SideText" : "MaxMatch3LevelPopup.Text");
            return false;
        }

        root.CloseIfVisible(UIConstants.WINDOW_JOURNAL);
        root.CloseIfVisible(UIConstants.WINDOW_ANIMAL_AREA);
        StorageController.Instance!.SaveAll(fromMatch3: false);
        LevelLoadController.SetKey(key);
        LevelLoadController.SetMatch3Type(type);
        LevelLoadController.SetCurrentLevelNum();
        root.GetWindow(UIConstants.WINDOW_TASK_FOR_LEVEL)?.OpenWindow();
        return true;
    }

    public void UpdateLevelMatch3()
    {
        var reached = Progress.NewestLevel;
        int forward = 1, next = -1;
        if (AreaController.Instance is { } areas)
        {
            // Until the next area has opened before the player's eyes, this one is full.
            var isComing = areas.ChekcUnlockArea(Match3Type.Default, "", reached) is not null;
            areas.GetUnLockLevel(isComing ? reached - 1 : reached, out forward, out next);
        }

        areaName.Text = Language.Get($"Area.{Progress.GetCurrentAreaType()}", Constants.LOCALIZATION_SHEET_MATCH3);
        // The last area leads to the last level.
        if (next < 0) next = ResourceManager.GetGeneralSettings().MaxLevelLimit + 1;
        var (won, all) = (Math.Min(reached, next) - forward, next - forward);
        LevelProgressTextElement.Text = RewardTexts.Get("HUD.AreaLevels", won, all);
        MapProgress.Fill = (float)won / all;
        UpdateMatch3MapUI();

        var level = Progress.Match3Level;
        var difficulty = LevelLoadController.GetMainLevelDifficulty(level);
        playButton.Sprite = playButtonChange.Transform.Child(difficulty is 2 or 3 ? difficulty - 1 : 0)!.Host.Get<Picture>()!.Sprite;
        playButton.Host.SetActive(playButton.Sprite != null);
    }

    /// <summary>The pictures of the area that the player has reached; without them the old ones stay.</summary>
    public void UpdateMatch3MapUI()
    {
        var area = Progress.GetCurrentAreaType();
        if (area == shownArea || ResourceManager.GetLevelMapResource(area) is not { } art) return;
        shownArea = area;
        Play.target!.Sprite = Play.highlighted = art.SprPlay;
        Play.pressed = art.SprPlayPressed;
        MapMain.Sprite = art.SprMain;
        MapProgress.Sprite = art.SprProgress;
        if (ResourceManager.GetFontMaterials(art.FontProgressMat) is { } material) LevelProgressTextElement.FontMaterial = material;

        UtilityTools.ClearChild(MapSkeleton);
        var emblem = Clone(art.skeletonGraphic, MapSkeleton);
        emblem.SetSkin(art.SkeletonSkin);
        emblem.Queue(art.SkeletonAnim, loop: true);
    }

    /// <summary>The button jumps for a won level, and shows the next one.</summary>
    public void DoPlayBtnTween(Action? callback)
    {
        playBtnTween.Motion.Restart();
        playBtnTextTween.Motion.Restart();
        AudioManager.Instance?.PlayCachedSound("buttonlevelup", 1);
        var seconds = playBtnTween.Motion.Length;
        InvokeHelper.Invoke(DoUpdatePlayBtnLevelUI, seconds * CaptionChange);
        InvokeHelper.Invoke(callback, seconds);
    }

    public void DoUpdatePlayBtnLevelUI()
    {
        if (this == null || !HasPlayer) return;
        CurrentLevelTextElement.Text = GameController.Instance is { HasNextLevel: false }
            ? Language.Get("HUD.AllSorted", Constants.LOCALIZATION_SHEET_COMMON)
            : TextUtils.LevelName(Progress.NewestLevel);
    }

    /// <summary>A glint runs over the button while it jumps; the template calls both.</summary>
    public void AddSweep()
    {
        sweepImg.Material = sweepMat;
        Tween.Value(0, 1, playBtnTween.Motion.Length, at => sweepMat.Set("_ShineLocation", at), sweepImg).Eased(Ease.Linear);
    }

    public void RemoveSweep() => sweepImg.Material = null;

    public void UpdateMatch3Button() => additionalMatch3Play.SetActive(GameController.Instance?.Journal?.UnlockAnyAnimalArea() ?? false);
}
