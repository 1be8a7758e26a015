using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>Sticks to a cell and holds its chip. A match beside it or a blast clears it.</summary>
public sealed class HoneyAbility : Ability, IGoalSource
{
    const int Points = 20;
    const int PopupColor = 3;

    // Set by the template.
    public BorderedTile border;

    public int Gives(int goal) => goal == (int)Constants.ChipType.Honey ? 1 : 0;

    /// <summary>From now on it counts as honey of the board.</summary>
    public void Initialize() => FieldAssistant.main.CacheItem(this);

    public override void OnFocused()
    {
        FieldAssistant.main.field.honey[X, Y] = 1;
        UpdateBorder();
    }

    public override int GetLayer() => Constants.DEFAULT_RENDER_LAYER_ORDER;

    public override void SetLayer(int layer) { }

    public override bool OnMatch() => true;

    public override bool OnExplode()
    {
        Attack();
        return true;
    }

    public override bool OnMatchNear(int nearId) => OnExplode();

    public override bool OnClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    public override bool OnSwap(IHandlerVisitor visitor, Side swapSide)
    {
        visitor.OnSwap(this, swapSide);
        return true;
    }

    public override bool OnPressDown(IHandlerVisitor visitor) => true;

    public override bool OnPressUp(IHandlerVisitor visitor) => true;

    public override bool OnMove(IHandlerVisitor visitor, Vector3 position) => true;

    /// <summary>Shows edges where no other honey lies.</summary>
    public void UpdateBorder() => border.Rejoin(X, Y, (x, y) => HoneyExtension.At(x, y) is not null);

    /// <summary>Darker, from the next update of its border on.</summary>
    public void SetLevel() => border.isLevel2Mud = true;

    protected override void OnDestroy() => FieldAssistant.main.RemoveCachedItem(this);

    void Attack()
    {
        ContentAssistant.main.GetItem(Constants.HONEY_CRUSH_EFFECT, Transform.Position);
        AudioAssistant.Shot("Mud");
        Tell.Points(Transform.Position, PopupColor, Points);
        Tell.Goal(this, (int)Constants.ChipType.Honey, Constants.FLY_HONEY);
        var slot = (Slot)_root!;
        FieldAssistant.main.field.honey[slot.x, slot.y] = 0;
        slot.RemoveAbility(this);
        HoneyExtension.UpdateNearHoney(slot, false);
        Destroy(Host);
    }
}
