/*
 * Waits for the base class to find it on a collector, which calls DoCollect once; the routine then
 * reports the goal and destroys the host.
 */
namespace Match3Engine;

/// <summary>Has to fall out of the board.</summary>
public sealed class SantaHat : CollectibleChip
{
    protected override void OnCreate()
    {
        base.OnCreate();
        Tell.Created(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Tell.Destroyed(this);
    }

    protected override bool DoExplode() => false;

    protected override void DoCollect() => Run(CollectRoutine());

    Steps CollectRoutine()
    {
        // Given back after the 0.1 seconds, before the chip leaves its parent.
        using (SessionAssistant.main.matching.Take(this))
        {
            yield return Wait.Seconds(0.1f);
            Tell.Goal(this, id);
            AudioAssistant.Shot(Constants.JAM_BOTTOM_SOUND);
        }

        ParentRemove();
        Destroy(Host);
    }
}
