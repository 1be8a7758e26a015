using Brisvale.Game;
using Match3Engine.Builder.Resource;

namespace Match3Engine;

/// <summary>The end of a plain coloured chip: it flies to a goal, or it bursts.</summary>
public sealed class SimpleChip : Collectible
{
    const float GoalDelay = 0.33f;
    const float BurstDelay = 0.15f;

    static readonly string[] RainCrushNames = Array.ConvertAll(Constants.SimpleChipCrushNames, name => name + "Rain");

    // Set by the template.

    /// <summary>Its picture; the first one below when none is named.</summary>
    public SpriteView? Sr;

    /// <summary>Pictures of this colour; one of them is shown.</summary>
    public Sprite[] sprites = [];

    /// <summary>A blast has counted its points.</summary>
    internal bool bombMove;

    Chip chip = null!;
    bool _matching;

    /// <summary>Its end has begun; from then on, nobody swaps or replaces the chip.</summary>
    public bool matching
    {
        get => _matching;
        set => chip.matching = _matching = value;
    }

    public override Chip GetChip() => chip;

    /// <summary>Answers the message that destroys the chip.</summary>
    public Steps DestroyChipFunction()
    {
        if (chip.LockDestroy)
        {
            chip.destroing = false;
            yield break;
        }

        matching = true;
        if (chip.parentSlot != null) Tell.ChipGone(chip.parentSlot.slot);
        if (Tell.Goal(this, cId))
        {
            AudioAssistant.Shot(Constants.CHIP_CRUSH_SOUND);
            chip.collapseToPowerup = false;
            chip.artRoot!.SetActive(false);
            yield return Wait.Seconds(GoalDelay);
            matching = false;
        }
        else if (!chip.collapseToPowerup)
        {
            if (chip.animations != null && App.Current.Watched) chip.animations.PlayDestroyAnimation(chip.animController, queued: false);
            yield return Wait.Seconds(BurstDelay);
            Burst();
        }

        chip.ParentRemove();
        Destroy(Host);
    }

    protected override void OnCreate()
    {
        if (Sr == null) Sr = Host.Find<SpriteView>(inactive: true);
        chip = Host.Get<Chip>()!;
        chip.chipType = Chip.GEM_CHIP_TYPE;
        cId = chip.id;
        ChipSet.OnCreate(cId);
        FieldAssistant.main.CacheItem(this);
        ShowPicture();
    }

    protected override void OnDestroy()
    {
        ChipSet.OnDestroy(cId);
        FieldAssistant.main.RemoveCachedItem(this);
    }

    /// <summary>The game keeps chips, never this part of them.</summary>
    protected override bool Renew()
    {
        bombMove = _matching = false;
        return true;
    }

    void ShowPicture()
    {
        if (Sr == null) return;
        if (ResourceManager.GetGeneralSettings().EnableSimpleChipSwitch)
        {
            var plan = (SimpleChipPlan)Prefs.Int("SimpleChipPlan");
            if (ResourceManager.GetResource<SimpleChipResources>("Match3/SimpleChipResources") is { } pictures)
                Sr.Sprite = pictures.GetChipByIdAndPlan(plan, cId);
        }
        else if (sprites.Length > 0)
        {
            Sr.Sprite = sprites[Rand.Looks.Int(0, sprites.Length)];
        }
    }

    void Burst()
    {
        var byRainbow = chip.destoriedByRainbow;
        if (cId < RainCrushNames.Length)
            SessionAssistant.main.Pool.Show((byRainbow ? RainCrushNames : Constants.SimpleChipCrushNames)[cId], Transform.Position);
        AudioAssistant.Shot(byRainbow ? "chipDestroyFromRainbow" : Constants.CHIP_CRUSH_SOUND);
    }
}
