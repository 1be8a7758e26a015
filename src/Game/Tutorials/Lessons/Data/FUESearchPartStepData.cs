/*
 * Locates a piece of the level's interface, so that a step can point at it and cut a hole around
 * it. Subclasses name the piece through Part; GetPosition gives its middle, and Hole converts its
 * size into board cells, the unit in which holes are described.
 */
using Brisvale.Game;

namespace Match3Engine.FUE;

/// <summary>Finds a part of the interface.</summary>
public abstract class FUESearchPartStepData : FUESearchItemStepData
{
    /// <summary>Cells of room around it.</summary>
    const float Margin = 0.1f;

    /// <summary>None when the level doesn't have it.</summary>
    public abstract UiRect? Part { get; }

    protected static HUDController Hud => HUDController.Instance!;

    /// <summary>Its middle in the world of the windows.</summary>
    public override Vector2 GetPosition() =>
        Part is { } part ? UIMainController.Instance.canvasScaler.ToWorld(TutorialInput.On(part).From).AsVector2() : Vector2.Zero;

    /// <summary>
    /// Part must exist here, unlike in GetPosition, which falls back to zero.
    /// </summary>
    public FUEMaskProperties Hole()
    {
        var part = Part!;
        var canvas = part.Host.FindUp<Canvas>()!;
        var pixels = part.Rect.Size * part.WorldScale.X / canvas.Transform.WorldScale.X * canvas.ScaleFactor;
        // The divisor is the length of a board cell in pixels. A part 270 pixels wide with cells
        // of 90 gives 3 cells, and 3.2 with the margin on both sides.
        var cells = pixels / (GetScale() * SLOT_SIZE * UIMainController.Instance.canvasScaler.ScaleFactor) + new Vector2(2 * Margin);
        // Centres the hole on the step's place: a width of 3.2 starts at -1.1, and HoleAround
        // takes off another half cell, so it reaches from -1.6 to 1.6.
        return HoleAround(new Rect((1 - cells.X) / 2, (1 - cells.Y) / 2, cells.X, cells.Y));
    }
}

public sealed class FUESearchBoosterPanelStepData : FUESearchPartStepData
{
    public override UiRect Part => Hud.BoosterPanelTrans.TargetElement;
}

public sealed class FUESearchEnergyBarStepData : FUESearchPartStepData
{
    public override UiRect Part => Hud.EnergyPanelTrans.TargetElement;
}

public sealed class FUESearchMovesCountStepData : FUESearchPartStepData
{
    /// <summary>
    /// Whichever counter the level shows: the time if it is active, else the moves.
    /// </summary>
    public override UiRect Part => (UiRect)(Hud.ProgressPanel.time.Active ? Hud.ProgressPanel.time : Hud.ProgressPanel.moves).Transform;
}

public sealed class FUESearchTaskPanelStepData : FUESearchPartStepData
{
    /// <summary>Of a goal.</summary>
    public int id;

    public override UiRect? Part => Hud.ProgressPanel.GetSlot(id)?.Transform as UiRect;
}

public sealed class FUERefillMovesStepData : FUESearchPartStepData
{
    /// <summary>
    /// None while the window for running out of moves can't be found.
    /// </summary>
    public override UiRect? Part => (UIMainController.Instance.FindWindow(UIConstants.WINDOW_OUT_OF_MOVES) as UIOutOfMovesWindow)?.PlayButtonTransform;
}
