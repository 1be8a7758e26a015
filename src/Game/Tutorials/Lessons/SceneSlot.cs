using Brisvale.Game;

namespace Match3Engine;

/// <summary>A cell as a lesson sees it. Once the cell is gone, it answers with the place where that was.</summary>
public sealed class SceneSlot(Slot? slot)
{
    Vector3 slotPosition;

    public Slot? Slot => slot == null ? null : slot;

    /// <summary>On the board.</summary>
    public Vector3 SlotPosition => slot == null ? slotPosition : slotPosition = slot.Transform.Position;

    /// <summary>On the screen, in pixels.</summary>
    public Vector2 SlotWorldPosition => FieldCamera.WorldToScreenPoint(SlotPosition).AsVector2();

    /// <summary>In the world of the windows.</summary>
    public Vector3 WindowPosition => LevelWindows.FromBoard(SlotPosition);

    public static SceneSlot At(Vector2 cell) => new(FieldAssistant.main.GetSlot((int)cell.X, (int)cell.Y));

    public bool Holds(Chip chip) => Slot?.GetChip() == chip;

    public void SetCollider(bool state)
    {
        if (Slot?.Host.Get<HitArea>() is { } area) area.Enabled = state;
    }

    /// <summary>The direction to another cell, in degrees.</summary>
    public float AngleTo(SceneSlot other) => float.RadiansToDegrees(MathF.Atan2(other.SlotPosition.Y - SlotPosition.Y, other.SlotPosition.X - SlotPosition.X));

    public TutorialInput DragTo(SceneSlot other) => new(TutorialInput.Gesture.Drag, SlotWorldPosition, other.SlotWorldPosition);
}
