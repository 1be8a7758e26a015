namespace Match3Engine;

/// <summary>A piece that goals can collect.</summary>
public abstract class Collectible : ChipBehaviour, IGoalSource
{
    const int BigPoints = 10000;
    const int BigPopupColor = 3;

    /// <summary>Under which id the goals know it.</summary>
    public int cId;

    public virtual int Gives(int goal) => goal == cId ? 1 : 0;

    /// <summary>The end of a piece that took some work. One that no goal wants stays where it is.</summary>
    protected Steps CollectChipFunction()
    {
        var chip = GetChip()!;
        using var busy = SessionAssistant.main.matching.Take(this);
        chip.matching = true;
        yield return Wait.Seconds(0.1f);
        if (!Tell.Goal(this, cId))
        {
            chip.matching = false;
            yield break;
        }

        Tell.Points(Transform.Position, BigPopupColor, BigPoints);
        AudioAssistant.Shot(Constants.JAM_BOTTOM_SOUND);
        chip.ParentRemove();
        Destroy(Host);
    }
}
