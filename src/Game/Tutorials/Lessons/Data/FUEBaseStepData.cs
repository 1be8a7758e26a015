using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>What every step says and shows.</summary>
public abstract class FUEBaseStepData
{
    /// <summary>Holes and pointers are drawn for a cell of so many units.</summary>
    public const float SLOT_SIZE = 135;

    /// <summary>In the sheet "FUE".</summary>
    public string popupTextKey = "";

    /// <summary>A y above 0 puts the text at the top, any other one at the bottom. Without any it keeps away from the hole.</summary>
    public List<Vector2> popupShownPositions = [];

    /// <summary>Without one, the step cuts a hole around what it is about.</summary>
    public FUEMaskProperties? maskProperties;

    /// <summary>What makes <see cref="SLOT_SIZE"/> units as long as a cell is on the screen now.</summary>
    public static float GetScale()
    {
        var cell = FieldCamera.WorldToScreenPoint(Vector3.UnitX * FieldAssistant.main.slotOffset) - FieldCamera.WorldToScreenPoint(Vector3.Zero);
        return cell.Length() / UIMainController.Instance.canvasScaler.ScaleFactor / SLOT_SIZE;
    }

    /// <summary>The step's own hole, or one around cells that are counted from the one at which it stands.</summary>
    public FUEMaskProperties HoleAround(Rect cells) => maskProperties ?? FUEMaskProperties.Around(
        new Rect((cells.X - 0.5f) * SLOT_SIZE, (cells.Y - 0.5f) * SLOT_SIZE, cells.Width * SLOT_SIZE, cells.Height * SLOT_SIZE));
}

public sealed class FUESimpleStepData : FUEBaseStepData;
