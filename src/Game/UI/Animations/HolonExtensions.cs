namespace Brisvale.Game;

/// <summary>Flights of what the player has won, and the places on the town's HUD where they end.</summary>
public static class HolonExtensions
{
    public enum Axis
    {
        X,
        Y,
        Z,
    }

    static UIGameWindow Hud => UIGameWindow.Current!;

    /// <summary>In a bow.</summary>
    public static Motion FlyToPoint(Transform flyObject, Transform from, Transform to, float duration) =>
        Tween.Path(flyObject, [from.Position, GetMiddle(from.Position, to.Position), to.Position], duration);

    /// <summary>In a line.</summary>
    public static Motion FlyToPoint2(Transform flyObject, Transform from, Transform to, float duration) =>
        Tween.Path(flyObject, [from.Position, to.Position], duration, straight: true);

    /// <summary>A flight downwards first rises; any other one sags.</summary>
    public static Vector3 GetMiddle(Vector3 from, Vector3 to) =>
        new((from.X + to.X) * 0.8509035f * 0.5f, (from.Y > to.Y ? 1.4254518f : 0.42545176f) * (from.Y + to.Y), to.Z);

    public static SceneObject GetItemOnGameUI(SoftCurrencyType currencyType) => Hud.currencyController.GetCurrencyItem(currencyType).GetIcon().Host;

    /// <summary>Boosters are kept behind the play button.</summary>
    public static SceneObject GetItemOnGameUI(BoosterType boosterType) => Hud.CurrentLevelTextElement.Host;

    /// <summary>Where the lives of the inbox wait.</summary>
    public static SceneObject GetItemOnGameUI() => Hud.notificationsPanel.heartsNotificationElement.Host;

    public static UICurrencyItem GetCoinsOnGameUI() => Hud.currencyController.preGeneratedItems[0];

    public static SceneObject GetLivesOnGameUI() => Hud.purse.infinityLivesIcon;

    public static SceneObject GetBagOnGameUI() => Hud.bagButtonItem;

    public static Vector3 AddOffset(Vector3 startPosition, Axis axis, float offset)
    {
        startPosition[(int)axis] += offset;
        return startPosition;
    }
}
