/*
 * Plays the mix that MixPowerups starts, without waiting for it, when both swapped chips are
 * rainbows. The routine reads the cells of both chips at once, so they must still have them, and
 * sorts the board outward from the point between. It then waits for Dance, hides the chips and
 * explodes the cells in batches. The animate and matching holds last from before the dance until
 * the pause after the blast.
 */
using Match3Engine.ObjectPool;

namespace Match3Engine;

public sealed partial class BoostManager
{
    const string BlastEffect = "Double_Rainbow";
    const int HitsAFrame = 11;

    /// <summary>Two rainbows dance around each other and clear the whole board.</summary>
    Steps RainbowMixExposionRoutine(Chip a, Chip b)
    {
        var session = SessionAssistant.main;
        Slot slotA = a.parentSlot!.slot, slotB = b.parentSlot!.slot;
        var slots = SlotsFrom((slotA.x + slotB.x) / 2, (slotA.y + slotB.y) / 2);
        // A Bomb born under the current count refuses to go off, so the count moves on before the
        // blast reaches it.
        SessionAssistant.EventCount++;
        using var animating = session.animate.Take(this);
        using var matching = session.matching.Take(this);
        a.matching = b.matching = true;
        yield return Run(Dance(a, b, slotA.Transform.Position, slotB.Transform.Position));

        AudioAssistant.Shot(Constants.BombCrushSounds[Constants.BOMB_MAX_RADIUS]);
        // The hosts are only hidden here, because both chips are still passed to RainbowGone after
        // the blast.
        a.destroing = b.destroing = true;
        a.Host.SetActive(false);
        b.Host.SetActive(false);
        slotA.ProcessMatch(near: false, destroyChip: true, ignoreFrame: false);
        slotB.ProcessMatch(near: false, destroyChip: true, ignoreFrame: false);
        for (var i = 0; i < slots.Count; i++)
        {
            slots[i].ProcessExplode();
            // Spreads the blast over frames: it waits after indexes 10, 21, 32 and so on, so 81
            // cells take seven waits.
            if (i % HitsAFrame == HitsAFrame - 1) yield return Wait.Frame;
        }

        Tell.RainbowGone(a);
        Tell.RainbowGone(b);
        Destroy(a.Host);
        Destroy(b.Host);
        yield return Wait.Seconds(0.3f);
    }

    /// <summary>All cells, the nearest first.</summary>
    static List<Slot> SlotsFrom(int x, int y)
    {
        int Distance(Slot s) => (s.x - x) * (s.x - x) + (s.y - y) * (s.y - y);
        // Sorts a copy, since Sort works in place and would reorder the field's own list.
        var slots = new List<Slot>(FieldAssistant.main.allSlots);
        slots.Sort((s, t) => Distance(s).CompareTo(Distance(t)));
        return slots;
    }

    /// <summary>They part, grow, and rush into each other.</summary>
    static Steps Dance(Chip a, Chip b, Vector3 posA, Vector3 posB)
    {
        var upright = MathF.Abs(posA.Y - posB.Y) > MathF.Abs(posA.X - posB.X);
        AudioAssistant.Shot("DoubleRainbow");
        // Swap moves only the dragged chip of a mix, so both can start on b's cell. With a from
        // the left, a goes to -1.35 and b to 0.45; rushing 0.9 each, they meet at -0.45, towards
        // a's old cell.
        var (partA, partB, rushA) = upright
            ? posA.Y > posB.Y ? (-0.45f, 1.35f, 0.9f) : (0.45f, -1.35f, -0.9f)
            : posA.X < posB.X ? (-1.35f, 0.45f, 0.9f) : (-0.45f, 1.35f, 0.9f);
        foreach (var (chip, way) in new[] { (a, partA), (b, partB) })
        {
            chip.SetInFront(true);
            if (chip.childAnimController != null) chip.childAnimController.Stop();
            Move(chip, upright, way, 1.4f).Eased(AnimationAssistant.main.rainbowMatchCurve);
            Grow(chip.Transform);
        }

        // This wait and the 1.2 below add up to the 1.4 seconds of the parting, so the rush starts
        // from where it ended.
        yield return Wait.Seconds(0.2f);
        var effect = SessionAssistant.main.Pool.Pop<ManualPushParticleEffect>(BlastEffect, new ManualPushParticleEffect.Memento
        {
            position = Middle(a, b, upright),
            rotation = upright ? Quaternion.Identity : Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2),
        });
        yield return Wait.Seconds(1.2f);
        if (effect != null) SessionAssistant.main.Pool.Push(BlastEffect, effect);
        Move(a, upright, rushA, 0.2f).Eased(Ease.Linear);
        Move(b, upright, -rushA, 0.2f).Eased(Ease.Linear);
        ContentAssistant.main.GetItem(Constants.RAINBOW_MIX_CRUSH_EFFECT, Middle(a, b, upright));
        yield return Wait.Seconds(0.2f);
    }

    /// <summary>
    /// The way counts from where the chip is at the call, not from its cell.
    /// </summary>
    static Motion Move(Chip chip, bool upright, float way, float seconds) => upright
        ? Tween.MoveY(chip.Transform, chip.Transform.Position.Y + way, seconds)
        : Tween.MoveX(chip.Transform, chip.Transform.Position.X + way, seconds);

    static Vector3 Middle(Chip a, Chip b, bool upright)
    {
        Vector3 p = a.Transform.Position, q = b.Transform.Position;
        return upright ? p with { Y = (p.Y + q.Y) / 2 } : p with { X = (p.X + q.X) / 2 };
    }

    /// <summary>The picture, and the glow with its parts.</summary>
    static void Grow(Transform rainbow)
    {
        if (rainbow.Child(0) is { } picture) Grow(picture, 1.3f);
        if (rainbow.Child(2) is not { } glow) return;
        glow.Host.SetActive(true);
        Grow(glow, 1.3f);
        for (var i = 0; i < glow.ChildCount; i++) Grow(glow.Child(i)!, 1.3f);
    }

    static void Grow(Transform x, float scale) => Tween.Scale(x, scale, 1.4f).Eased(AnimationAssistant.main.rainbowMatchCurve);
}
