namespace Match3Engine;

/// <summary>Chips that charge a device on the board. The player sees no such goal, and the level doesn't need it.</summary>
/// <param name="target">Colour that the device takes.</param>
/// <param name="need">How many it takes to go off.</param>
/// <param name="device">Where the chips fly.</param>
/// <param name="taskTargetType">A lawnmower or a colour bottle, which get ready before the chip arrives; else 0.</param>
public sealed class TargetHiddenTask(int target, int need, Transform device, int taskTargetType) : CollectingTask(target, need)
{
    /// <summary>Raised shortly before a chip arrives.</summary>
    public event Action<CollectingTask>? OnPrepareAnimate;

    public override bool Main => false;

    protected override Steps DoCollectAction(CollectItemData data)
    {
        var piece = MakePiece(data);
        var isBottle = taskTargetType == (int)Constants.ChipType.ColorBottle;
        var flight = isBottle
            ? AnimationAssistant.main.CollectChipFlyToColorBottle(piece.Transform, device.Position, GetPunch(data) * 0.4f, 0.36f)
            : AnimationAssistant.main.CollectChipFlyTo(piece.Transform, device.Position, GetPunch(data) * 0.35f, GetUpScale(data));
        AudioAssistant.Shot(Constants.MATCH_FLY, 0.4f);
        EngineObject.Destroy(piece, flight + 0.1f);
        if (isBottle || taskTargetType == (int)Constants.ChipType.Lawnmower)
        {
            var early = isBottle ? 1 : 0.5f;
            yield return Wait.Seconds(flight - early);
            OnPrepareAnimate?.Invoke(this);
            flight = early;
        }

        yield return Wait.Seconds(flight + 0.2f);
        Count(1);
    }
}
