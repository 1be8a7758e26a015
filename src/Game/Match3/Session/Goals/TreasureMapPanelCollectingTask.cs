/*
 * Sends the collected object itself, not a copy, to the goal panel: it is drawn above the board,
 * hops, plays its clip, flies, and is destroyed just before it counts. Without a panel slot it is
 * destroyed and counted at once.
 */
namespace Match3Engine;

/// <summary>Pieces of a map; the piece itself leaves the board and flies to the goal panel.</summary>
public sealed class TreasureMapPanelCollectingTask(int target, int need) : CollectingTask(target, need)
{
    static readonly Vector3 Jump = new(0.25f, 0.3f, 0);

    protected override Steps DoCollectAction(CollectItemData data)
    {
        var piece = data.item;
        if (HUDController.GetCollectPanelSlotPos(TargetId) is not { } place)
        {
            EngineObject.Destroy(piece.Host);
            Count(1);
            yield break;
        }

        yield return Wait.Seconds(0.35f);
        AudioAssistant.Shot("TreasureMap");
        if (piece.Host.Find<SpriteView>() is { } picture)
        {
            picture.SortLayer = Constants.PARTICLES_RENDER_LAYER;
            picture.Order += 100;
        }

        // The hop isn't waited for by itself: it runs along with the clip or, where there is no
        // clip player, with a wait of the same 0.25 seconds.
        Tween.Move(piece, piece.Position + Jump, 0.25f);
        var isTurned = piece.LocalAngles.Z != 0;
        if (piece.Host.Get<ClipPlayer>() is { } clips) yield return clips.Play(isTurned ? "HiddenFragCrushH" : "HiddenFragCrushV");
        else yield return Wait.Seconds(0.25f);

        var flight = AnimationAssistant.main.CollectHiddenFragFlyTo(piece, place, GetPunch(data) * 0.35f, 1, data.upScale);
        AudioAssistant.Shot(Constants.MATCH_FLY, 0.4f);
        yield return Wait.Seconds(flight + 0.1f);
        EngineObject.Destroy(piece.Host);
        Count(1);
    }
}
