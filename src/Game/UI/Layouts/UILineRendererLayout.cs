/*
 * Setting the list moves each item to the line's point of the same index; the first frame does so
 * for the authored list, and adding to the list moves nothing.
 */
namespace Brisvale.Game;

/// <summary>Puts things along a line, like beads.</summary>
public sealed class UILineRendererLayout : Behaviour
{
    // Set by the template.
    public LineGraphic lineRenderer;
    [Authored] List<Transform> _childrens = [];

    public List<Transform> Childrens
    {
        get => _childrens;
        set
        {
            _childrens = value;
            var points = lineRenderer.Evaluate(value.Count);
            for (var i = 0; i < value.Count; i++) value[i].LocalPosition = new Vector3(points[i], 0);
        }
    }

    protected override void OnFirstFrame() => Childrens = _childrens;
}
