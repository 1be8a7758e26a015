namespace Match3Engine;

public enum TypeFlowerBed
{
    DisActiveRopes = 0,
    ActiveRopes = 1,
}

/// <summary>
/// Every hit cuts a rope. After the last one it throws chips of its colour onto the board, and its ropes grow back.
/// </summary>
public sealed class Flowerbed : Block
{
    const int MostChips = Constants.FLOWERBED_CHIP_CHANGE_COUNT;

    /// <summary>Children from this one on are where the thrown chips start.</summary>
    const int FirstStart = 3;

    // Set by the template.

    /// <summary>Plays while it throws chips.</summary>
    public Particles processParticles;

    /// <summary>The ropes; as many as it has at full level.</summary>
    public SpriteView[] levelSprites = [];

    public TypeFlowerBed typeFlowerbed;

    /// <summary>The fruits on it.</summary>
    public Transform[] chipSlots = [];

    /// <summary>It throws chips, or its ropes grow.</summary>
    bool _animating;

    /// <summary>Active ropes are drawn one at a time, and none while it is full.</summary>
    bool IsActive => typeFlowerbed == TypeFlowerBed.ActiveRopes;

    public override int Gives(int goal) => goal == id ? IGoalSource.Endless : 0;

    public override void Initialize()
    {
        Attach();
        slot.locked = true;
        level = levelSprites.Length;
        ShowRopes(level);
    }

    /// <summary>Several hits in a step all count.</summary>
    public override bool TryCrush()
    {
        if (_animating || SessionAssistant.logic is { IsFinished: true }) return false;
        if (IsActive) ContentAssistant.main.GetItem(Constants.LOCK_CRUSH_EFFECT, Transform.Position);
        else SessionAssistant.main.Pool.Show(Constants.FLOWERBED_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot(Constants.ROPE_CRUSH_SOUND);
        level--;
        ShowRopes(level);
        if (level < 1) Run(ThrowRoutine());
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        processParticles.Stop();
    }

    Steps ThrowRoutine()
    {
        var session = SessionAssistant.main;
        _animating = true;
        processParticles.Play();
        using (session.processing.Take(this)) yield return Wait.Held(session.CanIWait, 0.25f);
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            var chips = MakeChips();
            for (var i = 0; !IsActive && i < chips.Count; i++) chipSlots[i].Host.SetActive(false);
            yield return Run(ChipThrow.Fly(this, chips));
            processParticles.Stop();
        }

        for (level = 0; level < levelSprites.Length; level++)
        {
            ShowRopes(level);
            yield return Wait.Seconds(IsActive ? Constants.FLOWERBED_WATER_UNFILL_TIME : Constants.FLOWERBED_FRUIT_UNFILL_TIME);
        }

        ShowRopes(level);
        foreach (var fruit in chipSlots) fruit.Host.SetActive(true);
        _animating = false;
    }

    List<(Slot Target, Chip Chip)> MakeChips()
    {
        var chips = new List<(Slot Target, Chip Chip)>();
        foreach (var target in ChipThrow.Choose(MostChips, IsTarget))
        {
            var from = Transform.Child(FirstStart + chips.Count)!.Position;
            chips.Add((target, FieldAssistant.main.GetNewSimpleChip(slot.x, slot.y, from, id, 0, 0, dontSet: true)));
        }

        return chips;
    }

    /// <summary>Plain chips that no goal is about.</summary>
    static bool IsTarget(Slot slot) =>
        SessionAssistant.CanReplaceChip(slot, simple: true, withoutTransporters: false) && slot.GetPortal() == null &&
        slot.GetChip() is { powerup: Chip.PowerupType.None, bonus: Chip.BonusType.None, collapseToPowerup: false } chip &&
        SessionAssistant.logic is { } logic && logic.CanReplaceItem(chip.id) && !logic.CollectionItem(chip.id);

    void ShowRopes(int ropes)
    {
        for (var i = 0; i < levelSprites.Length; i++) levelSprites[i].Enabled = IsActive ? i == ropes : i < ropes;
    }
}
