using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>A step about a part of the interface. Its pointers are arrows, from the middle of the screen towards that part.</summary>
public abstract class FUEShowUIAction : FUEAction
{
    /// <summary>Where the tip stands, as a share of the way from the part to the middle.</summary>
    const float ArrowPlace = 0.15f;

    protected FUESearchPartStepData Search => (FUESearchPartStepData)GetActionData()!;

    protected Vector3 Target() => new(Search.GetPosition(), 0);

    protected void ShowPart() => Show(Search.Hole(), Target);

    protected override void PlaceItem(AdditionalItem item, int index, float scale)
    {
        var (target, middle) = (Target(), Popup.Transform.Position);
        var way = target - middle;
        item.Place(Vector3.Lerp(target, middle, ArrowPlace), float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + 180, scale);
    }
}
