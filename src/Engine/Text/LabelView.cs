namespace Brisvale.Engine;

/// <summary>
/// Draws the label of its object among sprites, where no canvas is. The label's units are world units there, so its object
/// has to be scaled down.
/// </summary>
public sealed class LabelView : View
{
    Label? label;

    internal override Rect Area => Label is { } text ? text.UiRect.Rect : default;

    Label? Label => label ??= host.Get<Label>();

    internal override void Paint(Painter painter) => Label?.Paint(painter, Color.A);
}
