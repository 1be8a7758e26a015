using Brisvale.Game;

namespace Match3Engine;

public partial class LevelLogic
{
    /// <summary>The main level from which bombs fill the bottle.</summary>
    const int FirstBottleLevel = 4;

    const int LeastCapacity = 5;
    const int MostCapacity = 26;
    const float ChainBoost = Constants.BOMBS_CHAIN_ENERGY_BOOST;

    EnergyBottle energyBottle = null!;

    // Bombs that go off in one move, one soon after the other.

    int chainMoves = -1;
    int chainLength;
    Vector3 chainSum;
    bool hasChain;

    /// <summary>Raised with every amount of energy that is collected.</summary>
    public event Action<float>? OnCollectEnergy;

    /// <summary>A special chip went off: energy while the level runs, coins when it is won.</summary>
    public void CollectEnergy(float energy, ChipBehaviour source)
    {
        if (SessionAssistant.main._mixRainbowAndBombRadius >= 0) return;
        if (IsComplete)
        {
            CollectCoins(source.Transform.Position, CoinsFor(source));
            return;
        }

        if (source is not Bomb bomb) return;
        OnCollectEnergy?.Invoke(energy);
        GrowChain(bomb);
        if (GameController.Instance is { } game && game != null && game.GetMatch3Level() >= FirstBottleLevel)
            Run(FillBottle(bomb.Transform.Position, hasChain ? energy * ChainBoost : energy));
    }

    /// <summary>Energy of something that is no chip any more.</summary>
    public void CollectEnergy(float energy, Transform source)
    {
        if (IsComplete) return;
        OnCollectEnergy?.Invoke(energy);
        Run(FillBottle(source.Position, energy));
    }

    /// <summary>Changes the capacity of the bottle.</summary>
    public void AddRainBowMax(float max) =>
        energyBottle.SetMaxLiquid(Math.Clamp(energyBottle.MaxLiquid + max, LeastCapacity, MostCapacity));

    void AddBottle(int capacity)
    {
        energyBottle = Host.Add<EnergyBottle>();
        energyBottle.SetMaxLiquid(capacity);
        energyBottle.OnBottleLiquidChange += bottle => HUDController.SetScore(bottle.Liquid / bottle.MaxLiquid);
        energyBottle.OnBottleFill += _ =>
        {
            AudioAssistant.Shot(Constants.FLASK_FILL_SOUND);
            if (!IsComplete) Run(SpentEnergyRoutine());
        };
    }

    Steps FillBottle(Vector3 source, float energy)
    {
        using var busy = SessionAssistant.main.processing.Take(this);
        var bar = HUDController.GetEnergyBar();
        if (bar == null)
        {
            energyBottle.AddLiquid(energy);
            yield break;
        }

        var target = bar.flyEnergyTarget.Position;
        var drop = ContentAssistant.main.GetItem(Constants.FLY_ENERGY, source with { Z = target.Z });
        drop.Transform.LocalScale = new Vector3(0.2f);
        var punch = Utils.Rotate2DVec(-Vector3.UnitY, Rand.Int(0, 360)) * 2;
        yield return Wait.Seconds(AnimationAssistant.main.CollectCoinFlyTo(drop.Transform, target, punch, 8));
        energyBottle.AddLiquid(energy);
        Destroy(drop, 0.7f);
    }

    void GrowChain(Bomb bomb)
    {
        var at = bomb.Transform.Position;
        if (bomb.Radius > 0) HUDController.ShowExplosionChainPopup(at, 1);
        if (MovesCount != chainMoves)
        {
            chainMoves = MovesCount;
            chainLength = 1;
            chainSum = at;
            hasChain = false;
            return;
        }

        chainSum += at;
        if (++chainLength != 2) return;
        hasChain = true;
        Run(EndChain(MovesCount));
    }

    /// <summary>A chain is over when no bomb has followed for a while.</summary>
    Steps EndChain(int moves)
    {
        int length = chainLength, quiet = 0;
        var sum = chainSum;
        while (quiet <= 3)
        {
            yield return Wait.Seconds(0.055f);
            quiet++;
            if (MovesCount != moves || chainLength == length) continue;
            length = chainLength;
            sum = chainSum;
            quiet = 0;
        }

        if (MovesCount == moves) hasChain = false;
        HUDController.ShowExplosionChainPopup(sum / length, Math.Min(length, Constants.BOMBS_MAX_CHAIN));
    }

    /// <summary>The full bottle becomes a rainbow that flies onto the board.</summary>
    Steps SpentEnergyRoutine()
    {
        var session = SessionAssistant.main;
        using var collecting = session.processing.Take(this);
        var bar = HUDController.GetEnergyBar();
        Slot? slot;
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            if (bar != null) bar.PlayFilledAnim();
            AudioAssistant.Shot(Constants.RAINBOW_CREATE_SOUND);
            yield return Wait.Seconds(0.2f);
            slot = FieldAssistant.main.GetRandomSlotToReplaceChip(false, IsRainbowPlace, true, true, HasRoom);
        }

        energyBottle.ResetBottle();
        if (bar != null) bar.StopFilledAnim();
        if (slot == null)
        {
            if (bar != null) bar.Refresh();
            yield break;
        }

        // The chip there goes only when the rainbow has arrived.
        var below = slot.GetChip()!;
        below.matching = true;
        var birth = bar == null ? slot.Transform.Position : bar.GetChipBornPos() with { Z = 0 };
        var rainbow = FieldAssistant.main.GetNewRainbow(slot.x, slot.y, birth, dontSet: true, 0, 0);
        yield return Wait.Seconds(FlyRainbow(rainbow, slot));
        rainbow.SetInFront(false);
        ShowPart(rainbow, 3, true);
        ShowPart(rainbow, 1, true);
        yield return Wait.Seconds(0.3f);

        if (bar != null) bar.Refresh();
        // Play went on meanwhile: it may have fallen elsewhere.
        if (below != null && slot.GetChip() != below) below.matching = false;
        if (slot.GetChip() is { } old && old != null) old.HideChip();
        slot.SetChip(rainbow);
        ShowPart(rainbow, 2, false);
    }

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

    static bool HasRoom(Slot? slot) => slot != null && !SessionAssistant.IsSlotLocked(slot, withoutTransporters: false);
}
