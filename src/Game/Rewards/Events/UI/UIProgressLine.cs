namespace Brisvale.Game;

/// <summary>The levels of a series, as numbered circles on a line.</summary>
public sealed class UIProgressLine : UIProgress
{
    // Set by the template.
    public UILineRendererLayout layout;
    public UIEventStateElement blueprint;

    /// <summary>Colours the line up to the next level.</summary>
    public Picture? done;

    readonly List<UIEventStateElement> elements = [];

    /// <param name="maxValue">The level after the last one.</param>
    /// <param name="needValue">So many are won.</param>
    /// <param name="oldValue">Not shown.</param>
    /// <param name="needAnimation">The line always jumps.</param>
    public override void SetData(int maxValue, int needValue, int oldValue, bool needAnimation)
    {
        while (elements.Count < maxValue - 1) elements.Add(Clone(blueprint, layout.Transform));
        for (var i = 0; i < elements.Count; i++) elements[i].SetState(i < needValue ? 2 : i == needValue ? 1 : 0, i + 1);
        layout.Childrens = elements.ConvertAll(static x => x.Transform);
        if (done != null) done.Fill = Math.Min(1, needValue / Math.Max(1f, maxValue - 2));
    }
}
