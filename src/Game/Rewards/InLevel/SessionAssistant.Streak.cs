/*
 * Plays the chest of the winning streak and applies its goods to the level. ApplyGoods fills the
 * list of places, and the pictures are paired with these by index, so their order has to follow
 * that of the bundle.
 */
using Brisvale.Game;

namespace Match3Engine;

public sealed partial class SessionAssistant
{
    const float ChestSeconds = 1.867f;
    const float GoodsFlightSeconds = 0.8f;
    /// <summary>
    /// A little longer than the flight, so that a picture has arrived (0.8 s) before the delay is
    /// over (0.85 s).
    /// </summary>
    const float GoodsDelay = 0.85f;

    static int ActiveStreak => GameController.HasInstance ? ResourceManager.GetWinningStreakAwardSettings().ActiveStreak : 0;

    /// <summary>The chest of a row of wins opens, and what it holds flies to its places.</summary>
    static Steps BringStreakGoods(int streak)
    {
        // Without this window the goods are still applied after the same waits; just the pictures
        // are missing.
        var chest = LevelWindows.Get<UITresureFlyPopup>("TresureFlyPopup");
        chest?.OpenPopup(streak);
        yield return Wait.Seconds(ChestSeconds);

        var places = new List<SceneObject>();
        logic!.ApplyGoods(ResourceManager.GetWinningStreakAwardSettings().GetExtraBundle(streak), places, GoodsDelay);
        SceneObject[] icons = chest == null ? []
            : streak == 1 ? [chest.Lighting]
            : streak == 2 ? [chest.Bomb, chest.Lighting]
            : [chest.Dynamite, chest.Lighting, chest.Move];
        // With other numbers, the pictures wouldn't be what arrives.
        for (var i = 0; i < icons.Length && icons.Length == places.Count; i++)
        {
            // A UI element is aimed at by its centre, anything else by its position.
            var place = places[i].Transform is UiRect counter ? counter.Center : places[i].Transform.Position;
            icons[i].SetActive(true);
            Tween.Move(icons[i].Transform, LevelWindows.FromBoard(place), GoodsFlightSeconds).Eased(Ease.InOutQuad);
            Tween.Scale(icons[i].Transform, 0.67f, GoodsFlightSeconds);
        }
        yield return Wait.Seconds(GoodsDelay);
    }
}
