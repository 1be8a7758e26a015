namespace Match3Engine;

/// <summary>Hops over the board and leaves stones. Each hit breaks a part of it; the last one frees it.</summary>
public sealed class StoneGolem : Collectible
{
    // Set by the template.

    /// <summary>Its look; the skin shows the hits that it still takes.</summary>
    public Puppet ChipSkeleton;

    /// <summary>Hits that it still takes.</summary>
    public int level = 3;

    internal Chip chip = null!;

    /// <summary>The step of the last hit.</summary>
    int eventCountBorn;

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip: it takes one hit a step.</summary>
    public void DestroyChipFunction()
    {
        if (level > 0 && eventCountBorn != SessionAssistant.EventCount)
        {
            eventCountBorn = SessionAssistant.EventCount;
            AudioAssistant.Shot(Constants.BLOCK_CRUSH_SOUND);
            PlayAnim($"broken{level}-{level - 1}");
            level--;
            Run(level == 0 ? CollectChipFunction() : ShowLevelNextFrame());
        }

        // A freed golem takes no more hits.
        if (level > 0) chip.destroing = false;
    }

    /// <summary>Then it breathes or looks around.</summary>
    public void PlayAnim(string animation)
    {
        ChipSkeleton.Clear();
        ChipSkeleton.ResetPose();
        ChipSkeleton.Queue(animation);
        if (Rand.Looks.Int(0, 2) == 0) ChipSkeleton.Queue("Waiting-Turn face1");
        ChipSkeleton.Queue("Waiting-Breathe", loop: true);
    }

    protected override void OnCreate()
    {
        chip = Host.Get<Chip>()!;
        chip.LockDestroy = chip.LockMatch = chip.LockReplace = true;
        chip.chipType = Chip.GOLEM_CHIP_TYPE;
        cId = chip.id;
        FieldAssistant.main.CacheItem(this);
    }

    protected override void OnFirstFrame()
    {
        ShowLevel();
        ChipSkeleton.Queue("Waiting-Breathe", loop: true);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    void ShowLevel() => ChipSkeleton.SetSkin($"Stone statue{Math.Clamp(level, 1, 3)}");

    Steps ShowLevelNextFrame()
    {
        yield return Wait.Frame;
        ShowLevel();
    }
}
