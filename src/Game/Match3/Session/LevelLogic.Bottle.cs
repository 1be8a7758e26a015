/*
 * Collects the energy of exploding bombs in a bottle and turns a full bottle into a rainbow chip
 * on the board. CollectEnergy starts a routine that lets a drop fly to the energy bar and then
 * adds the liquid. The bottle's fill event starts SpentEnergyRoutine, which empties it, picks a
 * slot and sends the rainbow there. AddBottle has to run first, since the other steps use the
 * bottle it creates. Once the level is complete, special chips pay coins instead.
 */
using Brisvale.Game;
using Match3Engine.FUE;

namespace Match3Engine;

public partial class LevelLogic
{
    const int LeastCapacity = 5;
    const int MostCapacity = 26;
    const float ChainBoost = Constants.BOMBS_CHAIN_ENERGY_BOOST;

    EnergyBottle _energyBottle = null!;

    // Bombs that go off in one move, one soon after the other.

    int _lastChainMovesCount = -1;
    int _chainLength;
    /// <summary>
    /// Sum of the positions of the bombs in the chain, in spite of the name; divided by the length
    /// it gives their middle.
    /// </summary>
    Vector3 _lastExplosionPos;
    /// <summary>
    /// Set by the second bomb of a move, cleared when ExplosionChainRoutine sees the chain end or
    /// another move's first bomb goes off.
    /// </summary>
    bool _hasExplosionChain;

    /// <summary>Raised with every amount of energy that is collected.</summary>
    public event Action<float>? OnCollectEnergy;

    /// <summary>A special chip went off: energy while the level runs, coins when it is won.</summary>
    public void CollectEnergy(float energy, ChipBehaviour source)
    {
        if (SessionAssistant.main._mixRainbowAndBombRadius >= 0) return;
        if (IsComplete)
        {
            CollectCoinsFromBombs(source.Transform.Position, CoinsFor(source));
            return;
        }

        if (source is not Bomb bomb) return;
        OnCollectEnergy?.Invoke(energy);
        // Comes before the boost is chosen, so the second bomb of a move already gets it, while
        // the first is paid plainly. Listeners of OnCollectEnergy get the amount without the
        // boost.
        CheckForExplosionChain(bomb);
        if (!LevelTry.IsLocked(BoosterType.OrangeLighting))
            Run(CollectEnergyFromBombs(bomb.Transform.Position, _hasExplosionChain ? energy * ChainBoost : energy));
    }

    /// <summary>Energy of something that is no chip any more.</summary>
    public void CollectEnergy(float energy, Transform source)
    {
        if (IsComplete) return;
        OnCollectEnergy?.Invoke(energy);
        Run(CollectEnergyFromBombs(source.Position, energy));
    }

    /// <summary>Changes the capacity of the bottle.</summary>
    public void AddRainBowMax(float max) =>
        _energyBottle.SetMaxLiquid(Math.Clamp(_energyBottle.MaxLiquid + max, LeastCapacity, MostCapacity));

    void AddBottle(int capacity)
    {
        _energyBottle = Host.Add<EnergyBottle>();
        _energyBottle.SetMaxLiquid(capacity);
        _energyBottle.OnBottleLiquidChange += OnEnergyBottleLiquidChange;
        _energyBottle.OnBottleFill += OnEnergyBottleFill;
    }

    /// <summary>
    /// The bar takes the filled share: 5 of 20 gives 0.25.
    /// </summary>
    static void OnEnergyBottleLiquidChange(EnergyBottle bottle) => HUDController.SetScore(bottle.Liquid / bottle.MaxLiquid);

    void OnEnergyBottleFill(EnergyBottle bottle)
    {
        AudioAssistant.Shot(Constants.FLASK_FILL_SOUND);
        if (!IsComplete) Run(SpentEnergyRoutine());
    }

    /// <summary>
    /// Holds processing until the liquid is in, so a drop on its way counts as unfinished work.
    /// </summary>
    Steps CollectEnergyFromBombs(Vector3 source, float energy)
    {
        using var busy = SessionAssistant.main.processing.Take(this);
        var bar = HUDController.GetEnergyBar();
        if (bar == null)
        {
            _energyBottle.AddLiquid(energy);
            yield break;
        }

        var target = bar.flyEnergyTarget.Position;
        var drop = ContentAssistant.main.GetItem(Constants.FLY_ENERGY, source with { Z = target.Z });
        drop.Transform.LocalScale = new Vector3(0.2f);
        var punch = Utils.Rotate2DVec(-Vector3.UnitY, Rand.Int(0, 360)) * 2;
        yield return Wait.Seconds(AnimationAssistant.main.CollectCoinFlyTo(drop.Transform, target, punch, 8));
        // The bar may have gone during the flight; the energy counts all the same.
        if (bar != null) bar.circle.Play();
        _energyBottle.AddLiquid(energy);
        Destroy(drop, 0.7f);
    }

    void CheckForExplosionChain(Bomb bomb)
    {
        var at = bomb.Transform.Position;
        if (bomb.Radius > 0) HUDController.ShowExplosionChainPopup(at, 1);
        // MovesCount tells the moves apart: a value other than the noted one makes this bomb the
        // first of a new chain.
        if (MovesCount != _lastChainMovesCount)
        {
            _lastChainMovesCount = MovesCount;
            _chainLength = 1;
            _lastExplosionPos = at;
            _hasExplosionChain = false;
            return;
        }

        _lastExplosionPos += at;
        // Only the second bomb starts the routine; later ones raise the length and the sum, which
        // it reads.
        if (++_chainLength != 2) return;
        _hasExplosionChain = true;
        Run(ExplosionChainRoutine(MovesCount));
    }

    /// <summary>A chain is over when no bomb has followed for a while.</summary>
    Steps ExplosionChainRoutine(int moves)
    {
        // Copies, because the first bomb of the next move overwrites the fields while this chain
        // still waits for its popup.
        int length = _chainLength, quiet = 0;
        var sum = _lastExplosionPos;
        // A new bomb sets quiet back to 0, so the chain ends after four waits without one: 4 *
        // 0.055 = 0.22 seconds.
        while (quiet <= 3)
        {
            yield return Wait.Seconds(0.055f);
            quiet++;
            if (MovesCount != moves || _chainLength == length) continue;
            length = _chainLength;
            sum = _lastExplosionPos;
            quiet = 0;
        }

        // After another move the flag belongs to that move's chain.
        if (MovesCount == moves) _hasExplosionChain = false;
        HUDController.ShowExplosionChainPopup(sum / length, Math.Min(length, Constants.BOMBS_MAX_CHAIN));
    }

    /// <summary>The full bottle becomes a rainbow that flies onto the board.</summary>
    Steps SpentEnergyRoutine()
    {
        var session = SessionAssistant.main;
        using var collecting = session.processing.Take(this);
        var bar = HUDController.GetEnergyBar();
        Slot? slot;
        // Both are held only until the slot is chosen and released before the flight, which is why
        // Land has to check the slot again.
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            if (bar != null) bar.PlayFilledAnim();
            AudioAssistant.Shot(Constants.RAINBOW_CREATE_SOUND);
            yield return Wait.Seconds(0.2f);
            slot = RainbowPlace();
        }

        // Emptied even when no slot was found; the energy is then spent without a rainbow.
        _energyBottle.ResetBottle();
        if (bar != null) bar.StopFilledAnim();
        if (slot == null)
        {
            if (bar != null) bar.PlayRefreshAnim();
            yield break;
        }

        if (bar != null) bar.HideRainbow();

        // The chip there goes only when the rainbow has arrived.
        var below = slot.GetChip()!;
        below.matching = true;
        var birth = bar == null ? slot.Transform.Position : bar.GetChipBornPos() with { Z = 0 };
        // Not set into the slot yet; Land does that after the flight.
        var rainbow = FieldAssistant.main.GetNewRainbow(slot.x, slot.y, birth, dontSet: true, 0, 0);
        yield return Wait.Seconds(FlyRainbow(rainbow, slot));
        rainbow.SetInFront(false);
        ShowPart(rainbow, 3, true);
        ShowPart(rainbow, 1, true);
        yield return Wait.Seconds(0.3f);

        if (bar != null)
        {
            bar.ShowRainbow();
            bar.PlayRefreshAnim();
        }

        // Comes before Land, which judges the slot afresh. A chip that is being destroyed keeps
        // its mark.
        if (below != null && !below.destroing) below.matching = false;
        Land(rainbow, slot);
    }

    static Slot? RainbowPlace()
    {
        // Whoever is taught to use it sees what it does for the goal.
        var wanted = FUEController.Teaches<FUEUseEnergyAction>() ? PlaceBeside(HasWantedChip) : null;
        return wanted ?? PlaceBeside(HasRoom);
    }

    static Slot? PlaceBeside(Func<Slot, bool> partner) =>
        FieldAssistant.main.GetRandomSlotToReplaceChip(false, IsRainbowPlace, true, true, partner);

    /// <summary>Play went on during the flight: when something else has come into its cell, it takes another one.</summary>
    static void Land(Chip rainbow, Slot aim)
    {
        // An open slot is taken at once; IsRainbowPlace is asked last because it needs a chip in
        // the slot.
        var fits = aim.IsOpen || SessionAssistant.CanReplaceChip(aim, simple: false, withoutTransporters: true) && IsRainbowPlace(aim);
        if ((fits ? aim : FieldAssistant.main.GetRandomSlotToReplaceChip(false, IsRainbowPlace, false, false, null)) is not { } slot)
        {
            rainbow.HideChip();
            return;
        }

        slot.Replace(rainbow);
        ShowPart(rainbow, 2, false);
    }

    /// <summary>
    /// Starts the flight and returns its seconds for the caller to wait.
    /// </summary>
    static float FlyRainbow(Chip rainbow, Slot slot)
    {
        if (rainbow.childAnimController != null) rainbow.childAnimController.Play("FlyRainbow");
        rainbow.SetInFront(true);
        var punch = Utils.Rotate2DVec(-Vector3.UnitX, Rand.Int(-30, 30)) * 2;
        return AnimationAssistant.main.NewRainbowFlyTo(rainbow.Transform, slot.Transform.Position, punch, 0.9f, 1.5f, 3, 1, 7);
    }

    static void ShowPart(Chip rainbow, int child, bool on)
    {
        if (rainbow.Transform.Child(child) is { } part) part.Host.SetActive(on);
    }

    /// <summary>
    /// Accepts a chip without powerup or bonus that has at least one unlocked straight neighbour.
    /// The slot must hold a chip.
    /// </summary>
    static bool IsRainbowPlace(Slot slot)
    {
        var chip = slot.GetChip()!;
        if (chip.powerup != Chip.PowerupType.None || chip.bonus != Chip.BonusType.None) return false;
        if (chip.chipType is Chip.LIZARD_CHIP_TYPE or Chip.PEBBLE_CHIP_TYPE or Chip.LAMP_CHIP_TYPE) return false;
        foreach (var side in Utils.straightSides)
            if (HasRoom(FieldAssistant.main.GetNearSlot(slot.x, slot.y, side)))
                return true;
        return false;
    }

    static bool HasWantedChip(Slot slot) => HasRoom(slot) && slot.GetChip() is { } chip && SessionAssistant.logic!.CollectionItem(chip.id);

    /// <summary>
    /// A missing neighbour, as at the edge of the board, counts as no room.
    /// </summary>
    static bool HasRoom(Slot? slot) => slot != null && !SessionAssistant.IsSlotLocked(slot, withoutTransporters: false);
}
