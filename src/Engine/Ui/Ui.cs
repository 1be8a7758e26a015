namespace Brisvale.Engine;

public static class Ui
{
    /// <summary>All graphics that take the pointer at this point of the screen, topmost first.</summary>
    public static void HitsAt(Vector2 screen, List<Graphic> into) => App.Current.Ui.HitsAt(screen, into, first: false);
}
