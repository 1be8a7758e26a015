using Core.InputModule.Handlers;
using Match3Level;

namespace Match3Engine;

/// <summary>
/// Covers several cells and fills up with each match beside it. When it is full, it blasts the whole board.
/// </summary>
public sealed class Pumpkin : Ability
{
    const float FillSpeed = 5;
    const int BlastsInFrame = 8;

    // Set by the template.
    public ArtRootComponent artRoot;
    public View luquidRenderer;
    public ClipPlayer animationController;
    public LiquidBottle bottleImpl;

    // As shares of the picture's height: where the body begins and ends. The stem comes with the last unit.
    public float bodyFrom;
    public float bodyTo = 1;

    int _width;
    int _height;

    /// <summary>The step of the last hit.</summary>
    int _eventCount;

    internal override bool IsGoing => bottleImpl.FillingProgressLimit >= bottleImpl.Capacity;

    public void Initialize(CellData data)
    {
        (_width, _height) = (data.width, data.height);
        _eventCount = SessionAssistant.EventCount;
        bottleImpl.Capacity = data.pumpkinCapacity;
        bottleImpl.ProccesSpeed = FillSpeed;
        bottleImpl.OnProccesing += x => SetFilled(x.FillingProgress / x.Capacity);
        bottleImpl.OnFilled += _ => Run(DestroyField());
        SetFilled(0);
    }

    /// <summary>Lies over the middle of its cells.</summary>
    public void SetPosition()
    {
        var offset = FieldAssistant.main.GetSlot(X + _width - 1, Y - _height + 1)!.Transform.Position -
            FieldAssistant.main.GetSlot(X, Y)!.Transform.Position;
        Transform.LocalPosition = new Vector3(offset.X / 2, offset.Y / 2, 0);
    }

    public override int GetLayer() => artRoot.GetOrderLayer();

    public override void SetLayer(int layer) { }

    public override bool OnMatch() => true;

    public override bool OnExplode()
    {
        OnFillTriggerReaction();
        return true;
    }

    public override bool OnMatchNear(int nearId) => OnExplode();

    public override bool OnClick(IHandlerVisitor visitor)
    {
        visitor.OnClick(this);
        return true;
    }

    public override bool OnPressDown(IHandlerVisitor visitor) => true;

    public override bool OnPressUp(IHandlerVisitor visitor) => true;

    public override bool OnSwap(IHandlerVisitor visitor, Side swapSide) => true;

    public override bool OnMove(IHandlerVisitor visitor, Vector3 position) => true;

    void SetFilled(float share) =>
        luquidRenderer.OwnMaterial().Set("_Progress", share < 1 ? Num.Lerp(bodyFrom, bodyTo, share) : 1);

    /// <summary>One unit a step, however many of its cells are hit.</summary>
    void OnFillTriggerReaction()
    {
        if (!SessionAssistant.IsPlaying || IsGoing) return;
        if (_eventCount >= SessionAssistant.EventCount) return;
        _eventCount = SessionAssistant.EventCount;
        animationController.Play("BoxJump");
        bottleImpl.FillIn(1);
    }

    Steps DestroyField()
    {
        var session = SessionAssistant.main;
        using (session.animate.Take(this))
        using (session.matching.Take(this))
        {
            yield return Wait.Seconds(0.5f);
            int x = (X + X + _width - 1) / 2, y = (Y + Y - _height + 1) / 2;
            ContentAssistant.main.GetItem(Constants.RAINBOW_MIX_CRUSH_EFFECT, Transform.Position);
            foreach (var view in Views()) view.Enabled = false;
            var blasts = 0;
            foreach (var slot in ByDistance(x, y))
            {
                slot.ProcessExplode();
                if (++blasts % BlastsInFrame == 0) yield return Wait.Frame;
            }

            yield return Wait.Seconds(0.5f);
        }

        SelfDestroy();
    }

    List<SpriteView> Views()
    {
        var views = new List<SpriteView>();
        Host.FindAll(views);
        return views;
    }

    /// <summary>All cells, the nearest first; of equal ones, the older one.</summary>
    static Slot[] ByDistance(int x, int y)
    {
        var slots = FieldAssistant.main.allSlots.ToArray();
        var distances = Array.ConvertAll(slots, slot => (slot.x - x) * (slot.x - x) + (slot.y - y) * (slot.y - y));
        var order = new (int Distance, int Place)[slots.Length];
        for (var i = 0; i < order.Length; i++) order[i] = (distances[i], i);
        Array.Sort(order, slots);
        return slots;
    }

    /// <summary>The chips that held its cells go with it.</summary>
    void SelfDestroy()
    {
        int left = X, top = Y;
        for (var x = left; x < left + _width; x++)
            for (var y = top; y > top - _height; y--)
                if (FieldAssistant.main.GetChip(x, y) is { } chip && chip.GetAbility<Pumpkin>() == this)
                    chip.RemoveAbility(this);
        Destroy(Host);
    }
}
