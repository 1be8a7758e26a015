using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Ice that forms on a chip during play. It holds the chip in its cell and takes the hits, one layer a step.</summary>
public sealed class IceAbility : Ability
{
    const int NewLayers = 2;

    /// <summary>Below, left, right, above.</summary>
    static readonly (int X, int Y)[] _freezeMap = [(0, -1), (-1, 0), (1, 0), (0, 1)];

    // Set by the template.

    // Pictures by the number of layers, and of what shines through by colour.
    public Sprite[] iceSpritesFront = [];
    public Sprite[] iceSpritesBack = [];
    public Sprite[] iceSpritesEffect = [];

    public SpriteView iceBodySr;
    public SpriteView? iceSrBack;
    public SpriteView? iceSrEffects;

    /// <summary>Layers left.</summary>
    int _power;

    /// <summary>The step in which it was made or hit last.</summary>
    int _eventCountBorn;

    int tileColorId = 5;

    /// <summary>Freezes the four cells beside that one, as far as nothing covers them.</summary>
    public static void FreezeAround(int x, int y)
    {
        foreach (var (dx, dy) in _freezeMap)
        {
            var slot = FieldAssistant.main.GetSlot(x + dx, y + dy);
            if (slot == null || !SlotClear(slot)) continue;
            if (slot.GetChip() is not { } chip) FreezeEmpty(slot);
            else if (chip.GetAbility<IceAbility>() == null && chip.Host.Get<Ground>() == null) Freeze(chip);
        }
    }

    public static void Freeze(Chip chip)
    {
        var ice = ContentAssistant.main.GetItem<IceAbility>(Constants.ICE_ABILITY);
        chip.AddAbility(ice, true);
        ice.Initialize(NewLayers);
    }

    /// <summary>Fills the cell with a block of ice.</summary>
    public static void FreezeEmpty(Slot slot)
    {
        var chip = ContentAssistant.main.GetItem<Chip>(Constants.DUMMY_CHIP, slot.Transform.Position);
        slot.SetChip(chip);
        Freeze(chip);
    }

    /// <param name="power">Layers, 1 or more.</param>
    public void Initialize(int power)
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(power, 1);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(power, iceSpritesFront.Length);
        _power = power;
        ShowLayers();
    }

    public override void OnFocused() => _eventCountBorn = SessionAssistant.EventCount;

    public override int GetLayer() => iceBodySr.Order;

    public override void SetLayer(int layer) => iceBodySr.Order = layer;

    public override bool OnMatch()
    {
        AttackIce();
        return true;
    }

    public override bool OnExplode() => OnMatch();

    public override bool OnMatchNear(int nearId)
    {
        if (_root is Chip { friable: true }) AttackIce();
        return true;
    }

    public override bool OnClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    public override bool OnPressDown(IHandlerVisitor visitor) => true;

    public override bool OnPressUp(IHandlerVisitor visitor) => true;

    public override bool OnMove(IHandlerVisitor visitor, Vector3 position) => true;

    public override bool OnSwap(IHandlerVisitor visitor, Side swapSide) => true;

    /// <summary>Shows the picture of that number, the last one for higher numbers.</summary>
    internal static void Show(SpriteView? view, Sprite[] sprites, int index)
    {
        if (view != null && sprites.Length > 0) view.Sprite = sprites[Math.Min(index, sprites.Length - 1)];
    }

    static bool SlotClear(Slot slot) =>
        !slot.waitChip && slot.GetShell() == null && slot.GetLock() == null && slot.GetBlock() == null && slot.GetAbility<HoneyAbility>() == null;

    void AttackIce()
    {
        if (_eventCountBorn >= SessionAssistant.EventCount || !SessionAssistant.IsPlaying) return;
        _eventCountBorn = SessionAssistant.EventCount;
        _power--;
        SessionAssistant.main.Pool.Show(Constants.ICE_CRUSH_EFFECT, Transform.Position);
        if (_power > 0)
        {
            ShowLayers();
            return;
        }

        _root!.RemoveAbility(this);
        Destroy(Host);
    }

    void ShowLayers()
    {
        if (_root is Chip { id: >= 0 and < 6 } chip) tileColorId = chip.id;
        Show(iceBodySr, iceSpritesFront, _power - 1);
        Show(iceSrBack, iceSpritesBack, _power - 1);
        Show(iceSrEffects, iceSpritesEffect, tileColorId);
    }
}
