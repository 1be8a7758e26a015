using System.Linq;
using Brisvale.Game;

namespace Brisvale.Builder.Walking;

/// <summary>The pointer. It only presses what a player could: what is shown, switched on, on the screen and not covered.</summary>
sealed class Hand(HeadlessGame game, Inspector inspector)
{
    readonly List<Graphic> under = [];

    public int Clicks { get; set; }

    public static Vector2 Screen => App.Current.Platform.Graphics.Screen;

    /// <summary>The first of these parts that can be pressed; false when none can.</summary>
    public bool Press(Component parent, params string[] paths) => paths.Any(path => Press(parent.Transform.Child(path)));

    public bool CanPress(Component? part) => part != null && Reach(part.Transform) != null;

    /// <summary>False when it can't be pressed now.</summary>
    public bool Press(Component? part)
    {
        if (part == null || Reach(part.Transform) is not { } point) return false;
        inspector.Did($"{part.Host.FindUp<UIBaseWindow>()?.nameId}/{part.Name}");
        game.Click(point);
        Clicks++;
        return true;
    }

    public void Click(Vector2 point, string what)
    {
        inspector.Did(what);
        game.Click(point);
        Clicks++;
    }

    public void Drag(Vector2 from, Vector2 to, string what, float hold = 0)
    {
        inspector.Did(what);
        game.Drag(from, to, hold);
    }

    public void Escape()
    {
        inspector.Did($"Escape in {Inspector.TopWindow}");
        game.Escape();
    }

    /// <summary>No part of the interface lies there.</summary>
    public bool IsBare(Vector2 point) => IsOnScreen(point) && TopAt(point) == null;

    static bool IsOnScreen(Vector2 point) => point.X > 0 && point.Y > 0 && point.X < Screen.X && point.Y < Screen.Y;

    /// <summary>Its middle; a veil lies behind its window, so a corner will do too.</summary>
    Vector2? Reach(Transform part)
    {
        if (!part.Host.ActiveInScene || part.Host.Get<Button>() is { Interactable: false } || part.Host.FindUp<UiGroup>() is { Interactable: false }) return null;
        var canvas = part.Host.FindUp<Canvas>()!;
        Span<Vector3> corners = stackalloc Vector3[4];
        ((UiRect)part).Corners(corners);
        var middle = canvas.ToScreen(((UiRect)part).Center);
        if (Hits(part, middle)) return middle;
        var nearCorner = Vector2.Lerp(middle, canvas.ToScreen(corners[1]), 0.6f);
        return Hits(part, nearCorner) ? nearCorner : null;
    }

    bool Hits(Transform part, Vector2 point)
    {
        for (var hit = IsOnScreen(point) ? TopAt(point) : null; hit != null; hit = hit.Parent)
            if (hit == part)
                return true;
        return false;
    }

    Transform? TopAt(Vector2 point)
    {
        under.Clear();
        Ui.HitsAt(point, under);
        return under.Count > 0 ? under[0].Transform : null;
    }
}
