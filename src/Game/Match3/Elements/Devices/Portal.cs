using Match3Engine.Extension;

namespace Match3Engine;

/// <summary>One end of a way between two cells. Whenever the board is still, the entrance sends its chip to the free exit.</summary>
public sealed class Portal : Immovable
{
    const float GoIn = 0.12f;
    const float Between = 0.0167f;
    const float ComeOut = 0.12f;
    const string GlowClip = "PortalGlow";

    static readonly Func<bool> IsBusy = () => !SessionAssistant.main.CanIGravity();
    static readonly List<Particles> Sparkles = [];

    // Set by the template.

    /// <summary>The first one is the picture of an exit.</summary>
    public Sprite[] sprites = [];

    internal Slot slot = null!;

    /// <summary>The other end.</summary>
    internal Portal? Connected;

    /// <summary>Chips go in here.</summary>
    internal bool isInput;

    public override Chip? GetChip() => slot.GetChip();

    /// <summary>A negative number is an entrance, the same positive one its exit.</summary>
    public override void Initialize()
    {
        isInput = id < 0;
        if (isInput)
        {
            FieldAssistant.main.CacheItem(this);
            Show(2);
            Run(MainRoutine());
            return;
        }

        Transform.LocalAngles = new Vector3(0, 0, 180);
        if (Transform.Child(0) is { } picture && sprites.Length > 0) picture.Host.Get<SpriteView>()!.Sprite = sprites[0];
        Show(3);
    }

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    Steps MainRoutine()
    {
        while (true)
        {
            yield return Wait.While(IsBusy);
            if (CanTeleport()) yield return Run(TeleportChip());
        }
    }

    bool CanTeleport()
    {
        if (Connected == null || GetChip() is not { } chip) return false;
        return !chip.collapseToPowerup && !chip.matching && !chip.destroing && !chip.move && ChipGravityUnlocked(chip) && SlotGravityUnlocked(slot) &&
            Connected.GetChip() is null && SlotGravityUnlocked(Connected.slot);
    }

    /// <summary>Nothing but the portal touches the chip and the two cells meanwhile.</summary>
    Steps TeleportChip()
    {
        var exit = Connected!;
        var chip = GetChip()!;
        using var pending = SessionAssistant.main.processing.Take(this);
        using var entrance = slot.Reserve(this);
        using var reserved = exit.slot.Reserve(this);
        var transit = ContentAssistant.main.GetItem<FullLockAbility>(Constants.FULL_LOCK_ABILITY);
        chip.AddAbility(transit, true);
        try
        {
            Play(chip, "PortalIn");
            if (chip.powerup == Chip.PowerupType.Rainbow) ShowSparkles(chip, false);
            Glow();
            yield return Wait.Seconds(GoIn);

            exit.Glow();
            yield return Wait.Seconds(Between);
            // A mower takes even a chip on its way.
            if (chip == null || chip.parentSlot == null) yield break;

            Play(chip, "PortalOut");
            chip.Transform.Position = exit.slot.Transform.Position;
            exit.slot.SetChip(chip);
            yield return Wait.Seconds(ComeOut);

            if (chip == null) yield break;
            ShowSparkles(chip, true);
            if (chip.animations != null) chip.animations.PlayIdleAnimation(chip.Host.Get<ClipPlayer>(), false);
        }
        finally
        {
            if (chip != null) chip.RemoveAbility(transit);
            Destroy(transit.Host);
        }
    }

    static bool SlotGravityUnlocked(Slot checkedSlot) => checkedSlot is { locked: false, IsHeld: false, gravity: true, LockGravity: false };

    static bool ChipGravityUnlocked(Chip checkedChip) => !checkedChip.LockGravity;

    /// <summary>In place of falling and resting, but after anything else that the chip plays.</summary>
    static void Play(Chip chip, string clip)
    {
        var player = chip.Host.Get<ClipPlayer>();
        var free = chip.animations == null || chip.animations.IsPlayFallAnimation(player) || chip.animations.IsPlayIdleAnimation(player);
        AnimationExtension.PlayAnimation(player, clip, !free);
    }

    static void ShowSparkles(Chip chip, bool on)
    {
        if (chip.powerup == Chip.PowerupType.Rainbow && chip.Transform.Child(3) is { } tail) tail.Host.SetActive(on);
        chip.Host.FindAll(Sparkles);
        foreach (var sparkle in Sparkles)
        {
            if (on) sparkle.Play();
            else sparkle.Stop();
        }

        Sparkles.Clear();
    }

    void Glow() => AnimationExtension.PlayAnimation(Host.Get<ClipPlayer>(), GlowClip, false);

    void Show(int child)
    {
        if (Transform.Child(child) is { } picture) picture.Host.SetActive(true);
    }
}
