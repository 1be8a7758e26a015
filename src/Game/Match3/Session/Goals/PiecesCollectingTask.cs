/*
 * Turns one collected thing into three pieces that fly to the goal panel, and counts its whole
 * worth once, near the end of the flight. Subclasses say what the thing is worth and how each
 * piece looks. CollectAction in the base class runs the routine and keeps the board busy until it
 * ends.
 */
namespace Match3Engine;

/// <summary>Gold and diamonds: three pieces jump out and fly to the goal panel together.</summary>
public abstract class PiecesCollectingTask(int target, int need) : CollectingTask(target, need)
{
    const float JumpTime = 0.25f;

    static readonly Vector3 Jump = new(0.25f, 0.3f, 0);

    /// <summary>How much the thing is worth. Flights overlap, so each one keeps its own number.</summary>
    protected abstract int GetAmount(Transform item);

    protected abstract void SetSkin(SceneObject piece, int index, int amount);

    protected override Steps DoCollectAction(CollectItemData data)
    {
        // Read before the first wait, so that the count at the end no longer needs the item.
        var amount = GetAmount(data.item);
        if (HUDController.GetCollectPanelSlotPos(TargetId) is not { } place)
        {
            Count(amount);
            yield break;
        }

        var pieces = new SceneObject[3];
        for (var i = 0; i < pieces.Length; i++)
        {
            pieces[i] = ContentAssistant.main.GetItem(data.blueprintName!, data.bornPos);
            SetSkin(pieces[i], i, amount);
        }

        var first = pieces[0].Transform;
        Tween.Move(first, first.Position + Jump, JumpTime);
        pieces[0].Get<ClipPlayer>()?.Play("NuggetCrushV");
        yield return Wait.Seconds(JumpTime);

        var punch = GetPunch(data);
        var up = new Vector3(Rand.Int(-30, 0), Rand.Int(50, 80), 0) * 0.1f;
        var down = new Vector3(Rand.Int(-30, 0), Rand.Int(-80, -30), 0) * 0.1f;
        // The first piece's flight time sets the wait for all three; the other two get a punch
        // bent up or down, so the paths spread.
        var flight = Fly(first, punch);
        Fly(pieces[1].Transform, punch + up);
        Fly(pieces[2].Transform, punch + down);
        AudioAssistant.Shot(Constants.MATCH_FLY, 0.4f);
        yield return Wait.Seconds(flight - 0.1f);
        SessionAssistant.main.Pool.Show(Constants.COLLECT_ITEM_ON_TARGET_EFFECT, place);
        foreach (var piece in pieces) EngineObject.Destroy(piece, 0.1f);
        Count(amount);

        float Fly(Transform piece, Vector3 way) =>
            AnimationAssistant.main.CollectNuggetFlyTo(piece, place, way * 0.35f, 1, 1);
    }
}
