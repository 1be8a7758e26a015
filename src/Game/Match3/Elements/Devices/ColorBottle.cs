/*
 * Runs a cycle of filling and draining for each colour in its list. At the session's start it asks
 * for chips of the first colour; each arrival raises the liquid through OnCharged, a full bottle
 * drains and reports to the goal, and an empty one moves on to the next colour or leaves the
 * board. The events of bottleImpl drive these steps, so Initialize with the cell's data must run
 * before the session starts. The colour list and _targetColorIndex are the state that the steps
 * share.
 */
using Brisvale.Game;
using Match3Engine.Builder.Resource;
using Match3Level;

namespace Match3Engine;

/// <summary>Collects chips of one colour after the other. Each time it is full, it counts for a goal.</summary>
public sealed class ColorBottle : ChargedBlock
{
    const float FillSpeed = Constants.COLOR_BOTTLE_FILLING_SPEED;
    const float DrainSpeed = Constants.COLOR_BOTTLE_UNFILLING_SPEED;

    // Set by the template.

    public LiquidBottle bottleImpl;

    public SpriteView luquidRenderer;
    public SpriteView luquidTopRenderer;

    /// <summary>From the filled share to the width of the surface.</summary>
    public Curve luquidScaleCurve;

    public SpriteView topBottleopRenderer;
    public SpriteView labelChip;

    List<int> colorEnumeration = [];
    int _targetColorIndex;

    /// <summary>The session waits for what flows.</summary>
    Hold flowing;

    /// <summary>
    /// The filling under way still counts: with three colours and index 1 it gives 2.
    /// </summary>
    public override int Gives(int goal) => goal == (int)Constants.ChipType.ColorBottle ? colorEnumeration.Count - _targetColorIndex : 0;

    /// <summary>Whether it takes chips of that colour now.</summary>
    public bool ItSameColor(int checkColor) => _targetColorIndex < colorEnumeration.Count && colorEnumeration[_targetColorIndex] == checkColor;

    /// <summary>How many fillings it has in all.</summary>
    public int GetColorCounts() => colorEnumeration.Count;

    public void Initialize(CellData data)
    {
        colorEnumeration = ColoredItem.ReadColors(data.bottleTargetColors);
        bottleImpl.Capacity = data.bottleCapacity;
        bottleImpl.ProccesSpeed = FillSpeed;
        // The hold lasts from the start of a flow to its finish, for filling and draining alike.
        bottleImpl.OnProccessingStart += _ => flowing = SessionAssistant.main.processing.Take(this);
        bottleImpl.OnProccessingFinish += _ => flowing.Dispose();
        bottleImpl.OnProccesing += x => SetFilled(x.FillingProgress / x.Capacity);
        bottleImpl.OnFilled += _ => Drain();
        bottleImpl.OnEmptied += _ => TakeNextColor();
        ShowColor();
        SetFilled(0);
    }

    /// <summary>The board's builder has prepared its cell.</summary>
    public override void Initialize() { }

    /// <summary>
    /// Also called for each later colour, so the index must point into the list here.
    /// </summary>
    protected override void OnSessionStart() =>
        Want(colorEnumeration[_targetColorIndex], (int)bottleImpl.Capacity, Constants.ChipType.ColorBottle);

    /// <summary>
    /// The count is a running total but FillIn takes a difference. Measuring from the limit, not
    /// from the level that shows, keeps units that are still flowing from being added twice: total
    /// 5 at limit 3 adds 2.
    /// </summary>
    protected override void OnCharged(int count) => bottleImpl.FillIn(count - bottleImpl.FillingProgressLimit);

    protected override void OnArriving() => Play("ColorBottleLidOpen");

    void Drain()
    {
        // The goal hears of the filling as the drain begins, while the index moves on only once
        // the bottle is empty.
        bottleImpl.ProccesSpeed = DrainSpeed;
        bottleImpl.FillIn(-bottleImpl.Capacity);
        Tell.Goal(this, (int)Constants.ChipType.ColorBottle, "ColorBottleCollect");
    }

    void TakeNextColor()
    {
        _targetColorIndex++;
        // After the last colour the index equals the count, so it must return before ShowColor
        // reads the list.
        if (_targetColorIndex == colorEnumeration.Count)
        {
            Leave();
            return;
        }

        bottleImpl.ProccesSpeed = FillSpeed;
        ShowColor();
        OnSessionStart();
    }

    void ShowColor()
    {
        if (ResourceManager.GetResource<ColorBottleResource>("Match3/ColorBottleResource") is not { } pictures) return;
        var color = colorEnumeration[_targetColorIndex];
        luquidRenderer.Sprite = pictures.GetLiquid(color);
        luquidTopRenderer.Sprite = pictures.GetLiquidTop(color);
        topBottleopRenderer.Sprite = pictures.GetBottleTop(color);
        labelChip.Sprite = pictures.GetLabel(color);
    }

    /// <summary>The surface rides on the liquid.</summary>
    void SetFilled(float share)
    {
        luquidRenderer.OwnMaterial().Set("_Filled", share);
        if (luquidRenderer.Sprite is not { } liquid) return;
        var height = liquid.Size.Y / liquid.PixelsPerUnit * luquidRenderer.Transform.LocalScale.Y;
        var surface = luquidTopRenderer.Transform;
        // Half is taken off because the offset counts from the middle of the liquid: at height 2,
        // a share of 0.75 puts the surface 0.5 above it and a share of 0 puts it 1 below.
        surface.LocalPosition = surface.LocalPosition with { Y = luquidRenderer.Transform.LocalPosition.Y + height * (share - 0.5f) };
        surface.LocalScale = new Vector3(luquidScaleCurve.At(share));
    }
}
