namespace Brisvale.Game;

/// <summary>Lies on the page that a red mark leads to: the mark goes once the player sees it, whichever way they came.</summary>
public sealed class UINotificationPage : Behaviour
{
    // Set by the template.
    public UINotificationNames.Names notificationName;

    protected override void OnEnable() => Wake();

    // Not before: a book that opens at another page shows this one for no frame.
    protected override void OnTick()
    {
        UINotificationController.Current?.Look(notificationName);
        Sleep();
    }
}
