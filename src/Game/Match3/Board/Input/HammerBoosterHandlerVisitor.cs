using Brisvale.Game;
using Match3Engine;
using Match3Engine.Explosions;
using Constants = Match3Engine.Constants;

namespace Core.InputModule.Handlers;

/// <summary>The hammer is out: the next tap strikes a cell, then normal play goes on.</summary>
public sealed class HammerBoosterHandlerVisitor : CellHandlerVisitor, IHandlerVisitor
{
    const float StrikeDelay = 0.6f;
    const float PostEfffectDuration = 0.5f;

    /// <summary>Seconds of real time from one strike to the next.</summary>
    const float Pause = 1.4f;

    static HammerBoosterHandlerVisitor? instance;

    /// <summary>Whose clock the pauses go by.</summary>
    readonly App app = App.Current;

    Motion? headshake;
    Routine? strike;

    /// <summary>When the next strike of each booster is possible, in real time.</summary>
    readonly Dictionary<BoosterType, double> _coolDownList = [];

    /// <summary>Called with the cell before a strike; a tutorial follows the player with it.</summary>
    public Action<Slot>? OnSlotClick { get; set; }

    /// <summary>The hammer has left the player's hand.</summary>
    public bool IsStriking => strike is { Running: true };

    public static HammerBoosterHandlerVisitor GetInstance() =>
        instance is not null && ReferenceEquals(instance.app, App.Current) ? instance : instance = new HammerBoosterHandlerVisitor();

    /// <summary>Whether the hammer may strike there.</summary>
    public static bool HammeredSlot(Slot slot)
    {
        var chip = slot.GetChip();
        if (chip is not null && chip.powerup != Chip.PowerupType.None && chip.shell == null && slot.GetLock() == null) return false;
        if (slot.GetObstacle() != null) return false;
        if (slot.GetTransporter() != null && (chip is null || chip.chipType == Chip.EMPTY_CHIP_TYPE)) return false;
        if (chip is { NeedsCollector: true } or { chipType: Chip.EMPTY_CHIP_TYPE } && !SessionAssistant.IsSlotLocked(slot, false)) return false;
        if (chip is { shell: null, _abilities: [{ IsGoing: true }, ..] } && !SessionAssistant.IsSlotLocked(slot, false)) return false;
        return slot.GetBlock() is not ChargedBlock;
    }

    /// <summary>Sets a rainbow off on the colour that the board has most of; of two such, on the lower one.</summary>
    public static void RainbowAttack(Rainbow rainbow)
    {
        var counts = new int[DynChipsetForRound.Colors];
        foreach (var chip in FieldAssistant.main.allChips)
            if (chip.id >= 0 && chip.id < counts.Length)
                counts[chip.id]++;
        var most = 0;
        for (var id = 1; id < counts.Length; id++)
            if (counts[id] > counts[most])
                most = id;
        rainbow.ActivateForChips(most, Chip.PowerupType.None);
    }

    public bool CoolDown(BoosterType booster) => _coolDownList.TryGetValue(booster, out var end) && Clock.RealNow <= end;

    public void SetCoolDown(BoosterType booster, float coolDownSec) => _coolDownList[booster] = Clock.RealNow + coolDownSec;

    public override void OnClick(Slot slot) => ApplyHammerBoost(slot, () => DefaultItemAction(slot));

    public override void OnClick(ColoredItem item)
    {
        if (SlotOf(item) is { } slot) ApplyHammerBoost(slot, item.ChangeColor);
    }

    public override void OnClick(Bomb bomb) => ClickCovered(bomb.GetChip());

    public override void OnClick(Rainbow rainbow) => ClickCovered(rainbow.GetChip());

    public void OnClick(SwapRocket rocket) => Refuse(rocket);

    public override void OnClick(IceAbility ability) => Refuse();

    public void OnClick(EmoteAbility ability) => Click(ability.slot);

    static bool DefaultItemAction(Slot slot) => slot.ProcessBooster(BoosterType.Hammer);

    static void Refuse() => AudioAssistant.Shot("wrong_match");

    /// <summary>Special chips can be struck through what covers them only.</summary>
    void ClickCovered(Chip chip)
    {
        if (chip.shell == null) Refuse(chip);
        else Click(SlotOf(chip));
    }

    void Refuse(Chip chip)
    {
        Refuse();
        if (headshake is not { Playing: true }) headshake = Tween.ShakeAngle(chip.Transform, seconds: 0.4f, strength: 18, vibrato: 5, randomness: 0);
    }

    /// <param name="slot">The cell to strike.</param>
    /// <param name="hit">Does the hit; false when it had no effect.</param>
    void ApplyHammerBoost(Slot slot, Func<bool> hit)
    {
        if (LevelTry.Current is not { IsClosed: false } attempt || CoolDown(BoosterType.Hammer) || !HammeredSlot(slot))
        {
            Refuse();
            return;
        }

        OnSlotClick?.Invoke(slot);
        strike = attempt.Run(ApplyHammerBoosterRoutine(slot, hit, SessionAssistant.logic));
    }

    Steps ApplyHammerBoosterRoutine(Slot slot, Func<bool> hit, LevelLogic? logic)
    {
        SetCoolDown(BoosterType.Hammer, Pause);
        var hammer = ContentAssistant.main.GetItem(Constants.HAMMER_BOOSTER_EFFECT, slot.Transform.Position);
        SessionAssistant.main.Pool.Show(Constants.HAMMER_BOOSTER_CRUSH_EFFECT, slot.Transform.Position);
        try
        {
            // The board isn't at rest while the hammer falls, and nothing slips away from below it.
            using (SessionAssistant.main.processing.Take(slot))
            using (new Aim(slot))
            {
                yield return Wait.Seconds(StrikeDelay);
                End(slot, hit, logic);
            }

            yield return Wait.Seconds(PostEfffectDuration);
        }
        finally
        {
            EngineObject.Destroy(hammer);
        }
    }

    static void End(Slot slot, Func<bool> hit, LevelLogic? logic)
    {
        if (slot.GetAbility<EmoteAbility>() is { } emote) emote.DestroyEmote();
        SessionAssistant.EventCount++;
        var game = GameController.Instance;
        // Something else may have come into the cell while the hammer fell.
        if (HammeredSlot(slot) && hit())
        {
            if (game != null && game.UseBooster(BoosterType.Hammer)) Match3AnalyiticsController.Current?.OnUseBooster(BoosterType.Hammer);
            Achievements.Instance?.TrackUseBooster(BoosterType.Hammer);
            if (logic != null) logic.ProcessFirstMove();
        }

        if (game != null) game.DeselectBooster(BoosterType.Hammer);
        HUDController.RefreshBoosterButton();
        ControlAssistant.main.LeaveMode();
    }
}
