/*
 * Keeps the running motions in a list and advances them in the Advance phase. A motion's slot is
 * its index, so Remove can blank the entry without searching. Entries move only in Compact, after
 * the loop, so callbacks may start and stop motions during it.
 */
namespace Brisvale.Engine;

/// <summary>Advances what runs by itself, in the order in which it was started.</summary>
sealed class Motions : Module
{
    readonly List<Motion?> running = [];
    int gaps;

    public void Add(Motion motion)
    {
        // Must not be in the list already, or its old entry would stay; Motion.Reset removes it
        // first.
        motion.slot = running.Count;
        running.Add(motion);
    }

    public void Remove(Motion motion)
    {
        if (motion.slot < 0) return;
        running[motion.slot] = null;
        motion.slot = -1;
        gaps++;
    }

    public override Phase[] Phases => [Phase.Advance];

    public override void Run(Phase phase)
    {
        if (Clock.Scale == 0) return;
        var now = App.Current.Time.Now;
        // What starts meanwhile has its first turn in the next frame.
        var count = running.Count;
        for (var i = 0; i < count; i++)
            if (running[i] is { } motion)
                Advance(motion, now);
        if (gaps > 0) Compact();
    }

    static void Advance(Motion motion, double now)
    {
        try
        {
            motion.Advance(now);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            // Takes it out of the list, so it does not throw again in the next frame.
            motion.Kill();
        }
    }

    void Compact()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            if (running[i] is not { } motion) continue;
            motion.slot = kept;
            running[kept++] = motion;
        }

        running.RemoveRange(kept, running.Count - kept);
        gaps = 0;
    }
}
