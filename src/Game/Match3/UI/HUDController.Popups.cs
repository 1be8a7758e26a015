namespace Match3Engine;

// Short-lived messages over the board.
public sealed partial class HUDController
{
    public static void HiddenLockBoosterButton(bool locked) { }

    public static void RefreshBoosterButton() { }

    public static void ShowTapToSkipButton() { }

    public static void HideTapToSkipButton() { }

    public static void SetScorePopup(Vector3 position, int num, int points) { }

    public static void ShowExplosionChainPopup(Vector3 position, int length) { }

    public static SceneObject? GetShufflePopup() => null;
}
