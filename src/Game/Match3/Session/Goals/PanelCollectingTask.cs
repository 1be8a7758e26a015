/*
 * Flies one picture per thing to its slot on the goal panel and counts it there; a simple thing,
 * or a goal without a slot, counts at once with no flight.
 */
namespace Match3Engine;

/// <summary>Things whose picture flies to the goal panel.</summary>
public sealed class PanelCollectingTask(int target, int need) : CollectingTask(target, need)
{
    protected override Steps DoCollectAction(CollectItemData data)
    {
        if (data.simple || HUDController.GetCollectPanelSlotPos(TargetId) is not { } place)
        {
            Count(1);
            yield break;
        }

        var piece = MakePiece(data);
        // Fruit of a colour bottle jumps out first.
        yield return Wait.Seconds(data.id == (int)Constants.ChipType.ColorBottle ? 0.8f : 0);
        var flight = AnimationAssistant.main.CollectChipFlyTo(piece.Transform, place, GetPunch(data) * 0.35f, GetUpScale(data));
        AudioAssistant.Shot(Constants.MATCH_FLY, 0.4f);
        // The effect and the count come 0.2 seconds before the flight ends, and the piece goes
        // just as it lands.
        yield return Wait.Seconds(flight - 0.2f);
        SessionAssistant.main.Pool.Show(Constants.COLLECT_ITEM_ON_TARGET_EFFECT, place);
        EngineObject.Destroy(piece, 0.2f);
        Count(1);
    }
}
