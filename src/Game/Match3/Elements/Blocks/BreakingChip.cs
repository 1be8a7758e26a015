namespace Match3Engine;

/// <summary>A chip that counts for a goal when it breaks. Without such a goal, it crumbles.</summary>
public abstract class BreakingChip : Chip, IGoalSource
{
    public virtual int Gives(int goal) => goal == id ? 1 : 0;

    /// <summary>Answers the message that destroys the chip: that is a hit like others.</summary>
    public void DestroyChipFunction()
    {
        destroing = false;
        DoExplode();
    }

    /// <summary>The board waits until it has gone.</summary>
    /// <param name="counts">Whether it is offered to the goals.</param>
    /// <param name="sound">When a goal takes it.</param>
    /// <param name="effect">When none does.</param>
    protected Steps Break(bool counts = true, string? sound = null, string? effect = null)
    {
        matching = true;
        using (SessionAssistant.main.matching.Take(this))
        {
            if (counts && Tell.Goal(this, id))
            {
                if (sound is not null) AudioAssistant.Shot(sound);
            }
            else
            {
                var end = PlayDestroyClip();
                AudioAssistant.Shot(Constants.CHIP_CRUSH_SOUND);
                if (effect is not null) SessionAssistant.main.Pool.Show(effect, Transform.Position);
                yield return end;
            }
        }

        ParentRemove();
        Destroy(Host);
    }
}
