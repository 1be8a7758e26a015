using System.Globalization;
using Brisvale.Game;

namespace Match3Engine;

/// <summary>The chest of a row of wins opens, and what it holds is ready to fly onto the board.</summary>
public sealed class UITresureFlyPopup : UIPopupWindow
{
    const int Chests = 3;

    // Set by the template. Where the pieces lie in the chest:
    public Transform Position1;
    public Transform Position2;
    public Transform Position3;

    public SceneObject Lighting;
    public SceneObject Bomb;
    public SceneObject Dynamite;
    public SceneObject Move;

    public UiPuppet treasure;

    /// <summary>Its tweens play with the chest.</summary>
    public SceneObject tweenTreasure;

    /// <param name="winningcount">Levels won in a row.</param>
    public void OpenPopup(int winningcount)
    {
        OpenPopup();
        var chest = Math.Min(winningcount, Chests);
        Put(Lighting, chest == 1 ? Position2 : Position1);
        Put(Bomb, Position3);
        Put(Dynamite, Position3);
        Put(Move, Position2);
        treasure.Host.SetActive(true);
        treasure.SetSkin(chest.ToString(CultureInfo.InvariantCulture));
        UtilityTools.ShowSkeletonAnimationWithIndex(treasure,
            [new() { animName = "animation-Start" }, new() { animName = "animation", callback = () => Run(callEnd()) }]);
        TweenPlayer.Restart(tweenTreasure);
    }

    static void Put(SceneObject piece, Transform place)
    {
        UtilityTools.SetParentZero(piece.Transform, place);
        piece.SetActive(false);
    }

    Steps callEnd()
    {
        treasure.Host.SetActive(false);
        yield return Wait.Seconds(0.8f);
        CloseWindow();
    }
}
