/*
 * Carries out the rainbow's strike on one chip id: the routine leaves its cell, gathers targets,
 * locks their matching and sends lightning to one after the other. Each strike starts a ChipDefeat
 * beside it, which notes the chip's clip in prevAnims and its effect in defeatList. At the end the
 * effects go back to the pool, the locks are undone, the targets are matched together and
 * surviving chips get their clips back. The processing and matching holds last until the routine
 * ends, also on an early exit.
 */
using Match3Engine.Extension;
using Match3Engine.ObjectPool;

namespace Match3Engine;

public sealed partial class Rainbow
{
    const int MostIce = 3;
    const int Points = 60;

    readonly List<ManualPushParticleEffect> defeatList = [];

    /// <summary>The clips that the struck chips played before.</summary>
    readonly List<(Chip Chip, string? Clip)> prevAnims = [];

    /// <summary>Strikes every chip of that id with lightning, then matches them all.</summary>
    Steps ActivateForChipsRoutine(int id)
    {
        var session = SessionAssistant.main;
        using var collecting = session.processing.Take(this);
        using var busy = session.matching.Take(this);
        if (LeaveCell() is not { } own) yield break;
        var targets = FindTargets(id);
        SortByAngle(targets, own);
        var locked = LockMatches(targets);
        ShowInFront();
        yield return Wait.Seconds(0.15f);
        foreach (var slot in targets)
        {
            SmoothLightning.Create(Transform, slot.Transform);
            yield return Wait.Seconds(0.02f);
            Run(ChipDefeat(slot));
            yield return Wait.Seconds(LightningBornDelay);
            Score(slot);
        }

        if (SessionAssistant.logic is { } logic) logic.CollectEnergy(1, this);
        Tell.RainbowGone(this);
        // The pauses from here on also give the last ChipDefeat, which waits 0.18 s, time to note
        // its clip and effect before both lists are used.
        yield return Wait.Seconds(0.3f);
        AudioAssistant.Shot(Constants.RAINBOW_CRUSH_SOUND);
        yield return Wait.Seconds(LightningLifeTime);
        ContentAssistant.main.GetItem(Constants.RAINBOW_CRUSH_EFFECT, Transform.Position);
        yield return Wait.Seconds(0.3f);

        LetGoOfEffects();
        // Each chip gets back the value it had, not simply false, as it may have been locked
        // before the strike.
        foreach (var (struck, before) in locked)
            if (struck != null)
                struck.LockMatch = before;
        // Joins only now, so the rainbow's own cell gets neither lightning nor a lock, but is
        // matched with the rest.
        targets.Add(own);
        foreach (var slot in targets) slot.ProcessMatch(near: true, destroyChip: true, ignoreFrame: false);
        RestoreClips();
        Tell.ChipGone(own);
        Destroy(Host);
    }

    static List<Slot> FindTargets(int id)
    {
        var targets = new List<Slot>();
        foreach (var x in FieldAssistant.main.allChips)
        {
            // Ice of power 3 is still struck, 4 is passed over; a chip without a shell passes this
            // test.
            if (x.id != id || x.matching || x.parentSlot == null || x.shell != null && x.shell.power > MostIce) continue;
            var slot = x.parentSlot.slot;
            if (!slot.waitChip && !slot.IsCovered() && x.GetAbility<IceChestnutAbility>() == null) targets.Add(slot);
        }

        return targets;
    }

    /// <summary>Until the rainbow takes them, its chips don't match by themselves.</summary>
    static List<(Chip Chip, bool Before)> LockMatches(List<Slot> slots)
    {
        // One entry per slot in the same order, as the bomb routine reads locked[i] for
        // targets[i]. Each slot must hold a chip.
        var locked = new List<(Chip, bool)>(slots.Count);
        foreach (var slot in slots)
        {
            var x = slot.GetChip()!;
            locked.Add((x, x._lockMatch));
            x.LockMatch = true;
        }

        return locked;
    }

    static void Score(Slot slot)
    {
        var x = slot.GetChip();
        if (x != null && !x.LockDestroy) Tell.Points(slot.Transform.Position, x.id, Points);
    }

    Steps ChipDefeat(Slot slot)
    {
        yield return Wait.Seconds(0.18f);
        // Looked up after the pause, as the cell may have changed meanwhile. Sound and effect
        // follow even without a chip to animate.
        var x = slot.GetChip();
        if (x != null && x.animController != null && !x.LockDestroy && !x.LockGravity && !x.LockSwap)
        {
            prevAnims.Add((x, AnimationExtension.GetPlayingAnimation(x.animController)));
            x.animController.Play(Constants.RAINBOW_CHIPS_DEFEAT_ANIM);
            x.destoriedByRainbow = true;
        }

        AudioAssistant.Shot(Constants.RAINBOW_TILE_CHARGE_SOUND);
        var effect = SessionAssistant.main.Pool.Pop<ManualPushParticleEffect>(
            Constants.RAINBOW_CHIPS_DEFEAT_EFFECT, new ParticleEffect.Memento { position = slot.Transform.Position });
        if (effect != null) defeatList.Add(effect);
    }

    /// <summary>Of the chips that survived.</summary>
    void RestoreClips()
    {
        foreach (var (x, clip) in prevAnims)
        {
            if (x == null || x.destroing || x.animController == null) continue;
            // With no earlier clip noted, the defeat clip is only stopped.
            if (string.IsNullOrEmpty(clip)) x.animController.Stop();
            else x.animController.Play(clip);
        }
    }

    void LetGoOfEffects()
    {
        foreach (var effect in defeatList) SessionAssistant.main.Pool.Push(Constants.RAINBOW_CHIPS_DEFEAT_EFFECT, effect);
        // Emptied so that no effect goes back to the pool twice.
        defeatList.Clear();
    }
}
