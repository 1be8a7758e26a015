namespace Brisvale.Engine;

public static class Ui
{
    /// <summary>All graphics that take the pointer at this point of the screen, topmost first.</summary>
    public static void HitsAt(Vector2 screen, List<Graphic> into) => App.Current.Ui.HitsAt(screen, into, first: false);

    /// <summary>All active graphics that are drawn as they were, since nobody has told them of a change.</summary>
    public static void FindStale(List<Graphic> into)
    {
        into.Clear();
        App.FindAll(into);
        into.RemoveAll(static graphic => !graphic.enabledNow || graphic.IsUpToDate());
    }
}
