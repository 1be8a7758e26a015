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

    /// <summary>Upper edge of the columns, in canvas units from the middle.</summary>
    const float UsualTop = UIConstants.DesignHeight / 2f;

    /// <summary>Canvas units that stay free beside a column.</summary>
    const float Gap = 32;

    /// <summary>Width over height for which the canvas is made.</summary>
    const float UsualShape = UIConstants.DesignWidth / UIConstants.DesignHeight;

    // Set by the template.
    public Canvas canvas;

    /// <summary>Lies over the windows, and has the same size.</summary>
    public Canvas player;

    public UiRect left;

    /// <summary>Settings, bottle, hammer and boosters: one column, unless the window is upright.</summary>
    public UiRect[] right = [];

    /// <summary>Where the button stands that ends the bonus phase. It belongs to the windows, which outlive the level.</summary>
    public UiRect skip;

    /// <summary>The panel in the left column, as high as its goals make it.</summary>
    public UiRect progress;

    /// <summary>Stands on the lower edge of the screen.</summary>
    public UiRect keeper;

    (Vector2 Screen, float View, int Board, float Panel) placedFor;

    static HudColumns? current;

    /// <summary>None outside a level.</summary>
    public static HudColumns? Current => current == null ? null : current;

    /// <summary>Pixels from the left and from the top, to a place that is free of the goals and of the board.</summary>
    public (float X, float Y) BesideGoals
    {
        get
        {
            Span<Vector3> corners = stackalloc Vector3[4];
            progress.Corners(corners);
            var (low, high) = (canvas.ToScreen(corners[0]), canvas.ToScreen(corners[2]));
            var top = App.Current.Platform.Graphics.Screen.Y;
            return FieldCamera.Instance is { IsUpright: true } ? (high.X + Gap, top - high.Y) : (low.X, top - low.Y);
        }
    }

    protected override void OnCreate() => current = this;

    protected override void OnLateTick()
    {
        if (FieldCamera.Instance is not { } field || FieldAssistant.main == null) return;
        var root = (UiRect)canvas.Transform;
        canvas.Match = player.Match = field.Camera.Aspect < UsualShape ? 0 : 1;
        var now = (root.Size, field.stageFOV, Math.Max(UsualWidth, FieldAssistant.Width), progress.Size.Y);
        if (now != placedFor)
        {
            placedFor = now;
            if (field.IsUpright) PlaceAround(root.Size);
            else Place(root.Size, now.Item3);
        }

        if (!UIMainController.HasInstance || UIMainController.Instance.skip.OrNull() is not { Active: true } button) return;
        button.Transform.Position = LevelWindows.FromBoard(skip.Center);
        button.Transform.LocalScale = right[^1].LocalScale;
    }

    /// <summary>Goals and settings above the board; keeper, hammer, boosters and bottle below it.</summary>
    void PlaceAround(Vector2 screen)
    {
        var cell = screen.Y / (2 * FieldCamera.Instance!.stageFOV);
        var band = screen.Y / 2 - (FieldAssistant.Height / 2f + Frame) * cell - Gap;
        var (side, low) = (screen.X / 2 - Gap, -screen.Y / 2 + band / 2 + Gap / 2);
        var size = MathF.Min(1.6f, band / (progress.Size.Y + 66));
        Put(left, new Vector2(-side + 183 * size, screen.Y / 2), size, fromTop: 0);
        Put(right[0], new Vector2(side - 182 * 1.6f, screen.Y / 2 - 100), 1.6f, fromTop: 79);
        size = MathF.Min(1.3f, band / 570);
        Put(right[1], new Vector2(side - 130 * size, low - 30 * size), size, fromTop: 423);
        Put(right[2], new Vector2(side - 380 * size, low), size * 1.3f, fromTop: 780);
        Put(right[3], new Vector2(side - 700 * size, low), size, fromTop: 973);
        keeper.LocalScale = new Vector3(size);
        keeper.AnchoredPosition = keeper.AnchoredPosition with { X = -side + 183 * size };
    }

    /// <summary>Brings the part of a column that stands so far below its upper edge to that place.</summary>
    static void Put(UiRect column, Vector2 place, float size, float fromTop)
    {
        column.LocalScale = new Vector3(size);
        column.AnchoredPosition = place + new Vector2(0, fromTop * size);
    }

    void Place(Vector2 screen, int width)
    {
        var cell = screen.Y / (2 * FieldCamera.Instance!.stageFOV);
        var room = screen.X / 2 - (width / 2f + Frame) * cell;
        var x = (screen.X - room) / 2;
        var size = new Vector3(MathF.Min(1, (room - Gap) / left.Size.X));
        left.LocalScale = keeper.LocalScale = size;
        left.AnchoredPosition = new Vector2(-x, UsualTop);
        foreach (var column in right) (column.LocalScale, column.AnchoredPosition) = (size, new Vector2(x, UsualTop));
        keeper.AnchoredPosition = keeper.AnchoredPosition with { X = -x };
    }
}
