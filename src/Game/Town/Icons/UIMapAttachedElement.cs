namespace Brisvale.Game;

/// <summary>A part of the interface that stays over a point of the town. Its anchors lie at its parent's lower left.</summary>
public class UIMapAttachedElement : Behaviour
{
    // Set by the template.

    /// <summary>Covers the screen; none is the parent.</summary>
    public UiRect? parentRectTransform;

    /// <summary>It stays inside of this; without one it may leave the screen.</summary>
    public UiRect? bordersRectTransform;

    /// <summary>Its size at the borders; none is its own.</summary>
    public UiRect? elementRectTransform;

    Transform? _targetTransform;
    Vector3 _offset;

    /// <summary>It is there to be pressed: as long as its place is in the picture, it lies behind no panel of the HUD and over no edge.</summary>
    protected virtual bool StaysInReach => false;

    /// <param name="target">None makes the offset a point of the world.</param>
    /// <param name="offset">In the world.</param>
    public void SetTarget(Transform? target, Vector3 offset) => (_targetTransform, _offset) = (target, offset);

    /// <param name="parent">Covers the screen.</param>
    /// <param name="point">Of the town.</param>
    public static Vector2 PlaceIn(UiRect parent, Vector3 point) =>
        CameraController.Instance is { } view ? view.MainCamera.ToScreen(point).AsVector2() * parent.Rect.Size / Device.ScreenSize : default;

    public Vector3 GetMapPosition() => _targetTransform == null ? _offset : _targetTransform.Position + _offset;

    public virtual void UpdateState() => UpdatePosition();

    protected override void OnLateTick() => UpdateState();

    protected void UpdatePosition()
    {
        var parent = parentRectTransform != null ? parentRectTransform : Transform.Parent as UiRect;
        if (CameraController.Instance == null || parent == null || Transform is not UiRect own) return;
        var position = PlaceIn(parent, GetMapPosition());
        if (bordersRectTransform != null)
            position = Inside(bordersRectTransform, position, (elementRectTransform != null ? elementRectTransform : own).Rect.Size);
        if (StaysInReach) position += WayIntoReach(parent.Rect, position + parent.Rect.Min, own);
        if (own.AnchoredPosition != position) own.AnchoredPosition = position;
    }

    /// <summary>From a point in the window's own coordinates, which are also those of the panels.</summary>
    static Vector2 WayIntoReach(Rect window, Vector2 point, UiRect own)
    {
        // A roof may be over the upper edge while the house is in sight.
        var beside = own.Rect.Size * new Vector2(0.5f, 0);
        if (!Rect.Between(window.Min - beside, window.Max + beside + new Vector2(0, own.Rect.Height)).Contains(point)) return Vector2.Zero;
        var area = own.Rect.MovedBy(point);
        var way = Vector2.Max(Vector2.Zero, window.Min - area.Min) + Vector2.Min(Vector2.Zero, window.Max - area.Max);
        return UIGameWindow.Current is { } hud ? way + hud.bubbles.WayOffPanels(area.MovedBy(way)) : way;
    }

    static Vector2 Inside(UiRect borders, Vector2 position, Vector2 size)
    {
        var most = borders.Rect.Size + borders.UpperRight * new Vector2(1, -1) - size;
        return new Vector2(Num.Clamp(position.X, borders.LowerLeft.X, most.X), Num.Clamp(position.Y, borders.LowerLeft.Y, most.Y));
    }
}
