namespace Match3Engine;

// The panels around the board aren't there yet: whoever asks for one gets none.
public sealed partial class HUDController
{
    public static void ShowHUD() { }

    public static void HideHUD() { }

    public static void HideInventory(bool ignoreBox) { }

    public static void HideAllLinnet() { }

    public static void UnblurSlots() { }

    public static void DisableButtons(bool ctlSettingBtn) { }

    public static void EnableButtons() { }

    /// <summary>The counter of moves stops pulsing.</summary>
    public static void SetMoveAnimatior() { }

    /// <summary>The energy panel.</summary>
    public static void HideLightingButton() { }

    public static void HiddenLockBoosterButton(bool locked) { }

    public static void RefreshBoosterButton() { }

    public static void ShowTapToSkipButton() { }

    public static void HideTapToSkipButton() { }

    /// <param name="position">In the world.</param>
    /// <param name="num">The chip's id, which chooses the look.</param>
    /// <param name="points">What it shows.</param>
    public static void SetScorePopup(Vector3 position, int num, int points) { }

    public static void ShowExplosionChainPopup(Vector3 position, int length) { }

    public static SceneObject? GetShufflePopup() => null;

    public static EnergyBar? GetEnergyBar() => null;

    /// <summary>Where new moves fly to.</summary>
    public static SceneObject? GetMovesLabel() => null;
}
