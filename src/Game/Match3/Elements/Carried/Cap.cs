namespace Match3Engine;

/// <summary>Holds free moves. When it breaks, a light brings them to the counter.</summary>
public sealed class Cap : ChipBehaviour, IGoalSource
{
    const float SecondsPerUnit = 0.125f;

    // Set by the template.

    /// <summary>Shows the number of moves.</summary>
    public Label m_text;

    internal int MovesCount;
    internal Chip chip = null!;

    public int Gives(int goal) => goal == (int)Constants.ChipType.Cap ? 1 : 0;

    public override Chip GetChip() => chip;

    /// <summary>Shows its moves.</summary>
    public void Initialize()
    {
        if (MovesCount > 0) m_text.Text = MovesCount.ToString();
    }

    /// <summary>Answers the message that destroys the chip.</summary>
    public Steps DestroyChipFunction()
    {
        if (chip.LockDestroy)
        {
            chip.destroing = false;
            yield break;
        }

        // Nothing falls before the moves have arrived.
        using var busy = SessionAssistant.main.matching.Take(this);
        chip.matching = true;
        Tell.Goal(this, (int)Constants.ChipType.Cap, Constants.FLY_ENERGY);
        var end = chip.PlayDestroyClip();
        AudioAssistant.Shot("GemsGained");
        if (HUDController.GetCollectPanelSlotPos((int)Constants.ChipType.Cap, cap: true) is { } counter)
            yield return Wait.Seconds(Vector3.Distance(Transform.Position, counter) * SecondsPerUnit);
        if (MovesCount > 0 && SessionAssistant.logic is { } logic)
            logic.ApplyGoods(new ExtraMoves { Count = MovesCount });
        chip.ParentRemove();
        yield return end;
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.chipType = Chip.CAP_CHIP_TYPE;
        chip.friable = true;
        chip.LockMatch = true;
        chip.LockSwap = true;
        chip.LockReplace = true;
        chip.bonus = Chip.BonusType.Bonus;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);
}
