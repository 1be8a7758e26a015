using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>A step about a part of the interface. Its pointers are arrows, from the middle of the screen towards that part.</summary>
public abstract class FUEShowUIAction : FUEAction
{
    protected FUESearchPartStepData Search => (FUESearchPartStepData)GetActionData()!;

    protected Vector3 Target() => new(Search.GetPosition(), 0);

    protected void ShowPart() => Show(Search.Hole(), Target);

    protected override void PlaceItem(AdditionalItem item, int index, float scale)
    {
        var target = Target();
        var way = Popup.Transform.Position - target;
        // Right at the hole, or it would point at what lies between.
        var edge = Vector2.Abs(Lesson.mask.maskProperties.size * scale * Popup.Transform.WorldScale.X / 2 / way.AsVector2());
        item.Place(target + way * MathF.Min(edge.X, edge.Y), float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)), scale);
    }
}
