using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// Keeps what stands beside the board in the middle of the room that is left there, and makes it smaller where a wide board
/// or a narrow window leaves little.
/// </summary>
public sealed class HudColumns : Behaviour
{
    /// <summary>Boards that are narrower leave the columns where they are.</summary>
    const int UsualWidth = 9;

    /// <summary>Thickness of the frame around the board, in cells.</summary>
    const float Frame = 0.167f;

    /// <summary>Canvas units that stay free beside a column.</summary>
    const float Gap = 32;

    /// <summary>Width over height for which the canvas is made.</summary>
    const float UsualShape = UIConstants.DesignWidth / UIConstants.DesignHeight;

    // Set by the template.
    public Canvas canvas;

    /// <summary>Lies over the windows, and has the same size.</summary>
    public Canvas player;

    public UiRect left;
    public UiRect right;

    /// <summary>Stands on the lower edge of the screen.</summary>
    public UiRect keeper;

    (Vector2 Screen, float View, int Board) placedFor;

    protected override void OnLateTick()
    {
        if (FieldCamera.Instance is not { } field || FieldAssistant.main == null) return;
        var root = (UiRect)canvas.Transform;
        canvas.Match = player.Match = field.Camera.Aspect < UsualShape ? 0 : 1;
        var now = (root.Size, field.stageFOV, Math.Max(UsualWidth, FieldAssistant.Width));
        if (now == placedFor) return;
        placedFor = now;
        Place(root.Size, now.Item3);
    }

    void Place(Vector2 screen, int width)
    {
        var cell = screen.Y / (2 * FieldCamera.Instance!.stageFOV);
        var room = screen.X / 2 - (width / 2f + Frame) * cell;
        var x = (screen.X - room) / 2;
        var size = new Vector3(MathF.Min(1, (room - Gap) / left.Size.X));
        foreach (var column in (ReadOnlySpan<UiRect>)[left, right, keeper]) column.LocalScale = size;
        left.AnchoredPosition = left.AnchoredPosition with { X = -x };
        right.AnchoredPosition = right.AnchoredPosition with { X = x };
        keeper.AnchoredPosition = keeper.AnchoredPosition with { X = -x };
    }
}
