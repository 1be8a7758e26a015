using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>A step in which the player acts on cells that the lesson names.</summary>
public abstract class FUEBaseSlotAction : FUEAction
{
    public FUESlotStepData data = new();

    protected SceneSlot centerSlot = new(null);
    protected SceneSlot nearSlot = new(null);
    protected List<SceneSlot> availSlots = [];

    public override FUEBaseStepData GetActionData() => data;

    public override Steps PlayAction()
    {
        Lock();
        InitSlots();
        IsMoot = centerSlot.Slot is null || !Prepare();
        if (IsMoot) yield break;
        var block = data.Block();
        ShowPopup(0, LevelWindows.FromBoard(centerSlot.SlotPosition + new Vector3(block.Center - new Vector2(0.5f), 0)));
        ShowMask(data.HoleAround(block), () => centerSlot.WindowPosition, fromOpacity: 0, fromScale: 2);
        ShowAdditionalItems();
        SetAvailColliders(true);
    }

    /// <summary>Readies the level for what the player shall do; false when that can't be done.</summary>
    protected abstract bool Prepare();

    protected bool IsAvailable(Chip chip) => availSlots.Exists(x => x.Holds(chip));

    /// <summary>Every step begins by putting the hammer back. False for a player who has none.</summary>
    protected static bool TakeHammer()
    {
        if (GameController.Instance is not { } game || game.GetBoosterCount(BoosterType.Hammer) < 1) return false;
        HUDController.Instance!.hammerButton.Hammeractivating();
        return true;
    }

    void InitSlots()
    {
        (centerSlot, nearSlot) = (SceneSlot.At(data.centerSlot), SceneSlot.At(data.nearSlot));
        availSlots = data.availSlots.ConvertAll(SceneSlot.At);
    }

    void SetAvailColliders(bool state) => availSlots.ForEach(x => x.SetCollider(state));
}
