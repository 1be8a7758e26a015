using System.Linq;
using Core.InputModule;
using Core.InputModule.Handlers;
using Match3Engine.Explosions;

namespace Match3Engine;

/// <summary>Blows up the cells around it.</summary>
public sealed class Bomb : ChipBehaviour, IInputHandler
{
    const float EnergyWithoutHelp = 0.7f;
    const float EnergyWithHelp = 1.2f;

    // Set by the template.

    /// <summary>0 to 3.</summary>
    public int Radius;

    /// <summary>What the bottle gets when it goes off.</summary>
    public float Energy = 2;

    /// <summary>Its picture; the first one below when none is named.</summary>
    public SpriteView? Sr;

    /// <summary>The burning fuse.</summary>
    public SceneObject? LeadParticle;

    /// <summary>One of them is its look.</summary>
    public Sprite[] sprites = [];

    Chip chip = null!;
    IExplosion _explosion = null!;

    /// <summary>It doesn't go off in the step that made it.</summary>
    int _birth;

    /// <summary>By radius: the cells that a blast hits, as offsets from the bomb.</summary>
    public static (int X, int Y)[][] explosionMap { get; } =
        [.. Enumerable.Range(0, Constants.BOMB_MAX_RADIUS + 1).Select(x => Constants.GetExplosionMap1(x)!.SelectMany(wave => wave).ToArray())];

    /// <summary>Set while a tutorial wants another move than a tap on a bomb.</summary>
    public static bool LockDoubleTapForBomb { get; set; }

    /// <summary>The cell that holds it.</summary>
    public Slot? Slot => chip.parentSlot == null ? null : chip.parentSlot.slot;

    public override Chip GetChip() => chip;

    public void SetExplosion(IExplosion explosion) => _explosion = explosion;

    /// <summary>Shows the fuse; a bomb under ice or ropes can't play.</summary>
    public void SetIdleAnimation(bool play)
    {
        if (LeadParticle != null) LeadParticle.SetActive(true);
        if (chip.animations == null) return;
        if (play) chip.animations.PlayIdleAnimation(chip.animController, queued: true);
        else chip.animations.PlayLockedAnimation(chip.animController, queued: false);
    }

    public void DoCrushEffect() => SessionAssistant.main.Pool.Show(Constants.BombCrushEffects[Radius], Transform.Position);

    /// <summary>Soot on the ground, for a moment.</summary>
    public void DoBlotEffect() => SessionAssistant.main.Pool.Show(Constants.BombBlotEffects[Radius], Transform.Position);

    /// <summary>Answers the message that destroys the chip.</summary>
    public Steps DestroyChipFunction()
    {
        if (_birth == SessionAssistant.EventCount)
        {
            chip.destroing = false;
            yield break;
        }

        if (chip.id == SessionAssistant.main.dailyId) SessionAssistant.main.dailyTarget++;
        if (chip.animations != null) chip.animations.PlayDestroyAnimation(chip.animController, queued: false);
        DoCrushEffect();
        AudioAssistant.Shot(Constants.BombCrushSounds[Radius]);
        if (Slot is not { } slot)
        {
            Log.Error("a bomb went off outside of all cells", this);
            Destroy(Host);
            yield break;
        }

        if (Sr != null) Sr.Host.SetActive(false);
        using (SessionAssistant.main.processing.Take(this))
        {
            Run(_explosion.Impulse(this));
            yield return Run(_explosion.Do(this));
        }

        if (chip.parentSlot != null) Tell.ChipGone(slot);
        chip.ParentRemove();
        yield return Wait.Seconds(0.2f);
        Destroy(Host);
    }

    /// <summary>Counts it for the goals and fills the bottle.</summary>
    public void Report()
    {
        if (SessionAssistant.logic is not { } logic) return;
        logic.Collect(new CollectItemData
        {
            id = chip.id,
            item = Transform,
            bornPos = Transform.Position,
            blueprintName = Constants.BOMB_COLLECT,
        });
        logic.CollectEnergy(Energy, this);
    }

    public void OnPointerClick(IHandlerVisitor visitor)
    {
        if (!LockDoubleTapForBomb) visitor.OnClick(this);
    }

    protected override void OnCreate()
    {
        _birth = SessionAssistant.EventCount;
        FieldAssistant.main.CacheItem(this);
        if (Sr == null) Sr = Host.Find<SpriteView>();
        chip = Host.Get<Chip>()!;
        chip.LockMatch = true;
        chip.LockReplace = true;
        chip.powerup = Chip.PowerupType.Bomb;
        AudioAssistant.Shot(Constants.BOMB_CREATE_SOUND);
        if (sprites.Length > 0 && Sr != null) Sr.Sprite = sprites[Rand.Looks.Int(0, sprites.Length)];
        Radius = Math.Clamp(Radius, 0, Constants.BOMB_MAX_RADIUS);
        _explosion = new MapExplosion(Radius);
    }

    protected override void OnFirstFrame() => InitBombEnergyOnCurrentP();

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    void InitBombEnergyOnCurrentP()
    {
        var rates = DodController.Instance;
        if (rates == null) return;
        if (rates.currentP < 0) Energy *= EnergyWithoutHelp;
        else if (rates.currentP > DodController.P2) Energy *= EnergyWithHelp;
    }
}
