namespace Match3Engine;

/// <summary>Once it has got enough chips of its colour, it bores to both sides, up to the first cover or gap.</summary>
public sealed class BidirectionalDrill : ChargedBlock
{
    const float PauseTime = 0.1f;

    // Set by the template.

    public int targetColor;

    /// <summary>Chips that it needs.</summary>
    public int activateCount;

    public MoveDirection viewDirection;

    /// <summary>By the colour that it takes.</summary>
    public Sprite[] colorSprites = [];

    /// <summary>Bores under way.</summary>
    int boring;

    public override void Initialize()
    {
        Attach();
        if (Picture != null && targetColor < colorSprites.Length) Picture.Sprite = colorSprites[targetColor];
    }

    protected override void OnSessionStart() => Want(targetColor, activateCount);

    protected override void OnCharged(int count) => Play("BoxJump");

    protected override void OnFull() => Run(DestroyLine());

    Steps DestroyLine()
    {
        using var busy = SessionAssistant.main.animate.Take(this);
        var isUpright = viewDirection is MoveDirection.Up or MoveDirection.Down;
        boring = 2;
        Run(Bore(isUpright ? Side.Top : Side.Left));
        Run(Bore(isUpright ? Side.Bottom : Side.Right));
        yield return Wait.While(() => boring > 0);
        Leave();
    }

    Steps Bore(Side side)
    {
        for (var cell = slot.GetNearSlot(side);
             cell != null && cell.GetBlock() == null && cell.GetObstacle() == null;
             cell = cell.GetNearSlot(side))
        {
            yield return Wait.Seconds(PauseTime);
            if (cell.GetChip() is { } chip) chip.OnExplode();
        }

        boring--;
    }
}
