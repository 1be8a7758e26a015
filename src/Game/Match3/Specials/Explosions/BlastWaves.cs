/*
 * Runs a blast as two coroutines that go on side by side: Explode hits the cells of the explosion
 * map, Shake only moves chips of the impulse map. Explode holds its targets with an Aim, pushes
 * chips wave by wave, starts early hits for bombs and covered chips and collects the other cells
 * in hitAtEnd. After the last wave it starts those hits and waits out the push. The list belongs
 * to the instance, so an instance can serve only one Explode at a time.
 */
using Match3Engine.Extension;

namespace Match3Engine.Explosions;

/// <summary>
/// Hits the cells around a middle wave by wave: pushes their chips outward, counts the points and destroys them
/// when all waves have passed. Bombs and whatever lies under a cover don't wait for the end.
/// </summary>
sealed class BlastWaves(int radius)
{
    const float WavePause = 0.04f;
    const float ImpulsePause = 0.033f;

    // By radius, in seconds.

    static readonly float[] PushTimes = [0.16f, 0.28f, 0.37f, 0.36f];
    static readonly float[] ShakeTimes = [0.2f, 0.28f, 0.37f, 0.36f];
    static readonly float[] ShakeDelays = [0.15f, 0.24f, 0.35f, 0.42f];

    readonly List<Slot> hitAtEnd = [];

    /// <summary>Seconds before the first wave.</summary>
    public float Fuse { get; init; }

    /// <summary>Seconds until a bomb or a covered cell is hit.</summary>
    public float EarlyHit { get; init; }

    /// <summary>Seconds that a cell shines, and then takes to fade.</summary>
    public (float Delay, float Fade) Light { get; init; } = (0.2f, 1.3f);

    /// <summary>Bombs that wait for the end like plain chips.</summary>
    public Func<Chip, bool>? Spares { get; init; }

    public Steps Explode(Slot center)
    {
        hitAtEnd.Clear();
        var waves = Constants.GetExplosionMap1(radius);
        // A radius outside 0 to BOMB_MAX_RADIUS ends here, before it indexes a table, and nothing
        // is hit.
        if (waves is null) yield break;

        using var aim = new Aim(center, Bomb.explosionMap[radius]);
        if (Fuse > 0) yield return Wait.Seconds(Fuse);
        var pushed = false;
        foreach (var wave in waves)
        {
            foreach (var (dx, dy) in wave)
            {
                var slot = FieldAssistant.main.GetSlot(center.x + dx, center.y + dy);
                if (slot == null) continue;
                // With |= each cell gets its Push; a short-circuiting || would stop after the
                // first that moved.
                pushed |= Push(slot, center);
                if (IsHitEarly(slot)) slot.Run(HitLater(slot, EarlyHit));
                else hitAtEnd.Add(slot);
                slot.ShowSelection();
                slot.HideSelection(Light.Fade, Light.Delay);
            }

            yield return Wait.Seconds(WavePause);
        }

        var pushTime = pushed ? PushTimes[radius] : 0;
        // The waves have used up part of the push time, so it comes off. Radius 2: 0.37 − 3 × 0.04
        // = 0.25 s more, which is 0.37 s after the first wave. The wait below lasts the full 0.37
        // s, so the aim still holds when these hits fall.
        foreach (var slot in hitAtEnd) slot.Run(HitLater(slot, pushTime - WavePause * (radius + 1)));
        yield return Wait.Seconds(pushTime);
    }

    /// <summary>The chips beyond the blast only shake.</summary>
    public Steps Shake(Slot center, Vector3 from)
    {
        var waves = Constants.GetImpulseMap1(radius);
        if (waves is null || !App.Current.Watched) yield break;
        yield return Wait.Seconds(ShakeDelays[radius]);
        // Loses 0.008 a wave: over the ten waves of radius 3 it falls from 0.2 to 0.128.
        var force = 0.2f;
        foreach (var wave in waves)
        {
            foreach (var (dx, dy) in wave)
            {
                var slot = FieldAssistant.main.GetSlot(center.x + dx, center.y + dy);
                var chip = slot == null ? null : slot.GetChip();
                if (chip == null || !chip.explosionStressEnable || chip.LockDestroy || chip.artRoot == null) continue;
                StopIdle(chip);
                var direction = Vector3.Normalize(slot!.Transform.Position - from);
                AnimationAssistant.main.AnimateImpulse2(chip.artRoot.Transform, direction, force, ShakeTimes[radius]);
            }

            force -= 0.008f;
            yield return Wait.Seconds(ImpulsePause);
        }
    }

    static Steps HitLater(Slot slot, float delay)
    {
        yield return Wait.Seconds(delay);
        slot.ProcessExplode();
    }

    static void StopIdle(Chip chip)
    {
        if (chip.animations != null && chip.animations.IsPlayIdleAnimation(chip.childAnimController))
            chip.childAnimController!.Stop();
    }

    bool Push(Slot slot, Slot center)
    {
        var chip = slot.GetChip();
        if (chip == null || chip.collapseToPowerup || !chip.CanBeBlasted(slot)) return false;
        StopIdle(chip);
        var way = slot.Transform.Position - center.Transform.Position;
        var distance = way.Length();
        // The middle has distance 0 and so no direction: it stays put, but still scores and counts
        // as pushed. Force drops with distance: radius 2 gives 1.66 / 4.5 = 0.37 at distance 1 and
        // 1.66 / 5.5 = 0.30 at 2.
        if (chip.artRoot != null && distance > 0 && App.Current.Watched)
        {
            var force = (radius * 0.33f + 1) / (distance + 3.5f);
            AnimationAssistant.main.AnimateImpulse(chip.artRoot.Transform, way / distance, force, PushTimes[radius]);
        }

        chip.ScoreBlast(slot);
        return true;
    }

    /// <summary>
    /// A cell without a chip waits for the end, even if a block lies there.
    /// </summary>
    bool IsHitEarly(Slot slot)
    {
        var chip = slot.GetChip();
        if (chip == null || chip.collapseToPowerup || !chip.explosionStressEnable) return false;
        if (slot.IsCovered()) return true;
        return chip.powerup == Chip.PowerupType.Bomb && (Spares is null || !Spares(chip));
    }
}
