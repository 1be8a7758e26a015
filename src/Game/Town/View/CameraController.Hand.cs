namespace Brisvale.Game;

/// <summary>The player's hand: drag, pinch, wheel and arrow keys.</summary>
public sealed partial class CameraController
{
    /// <summary>Pixels; until then it may still be a tap.</summary>
    const float DragAfter = 10;

    // Set by the template.

    /// <summary>How hard a drag pulls at the view.</summary>
    public float speed = 5;

    public float swipeLerp = 10;
    public BaseInputController? inputController;

    /// <summary>By which the size changes with a notch of the wheel.</summary>
    public float zoomSpeed = 1.15f;

    /// <summary>Half heights of the view in a second.</summary>
    public float keySpeed = 2.5f;

    /// <summary>Limits of the player's zoom.</summary>
    public float minOrthographicSizeTouch = 4, maxOrthographicSizeTouch = 10;

    /// <summary>How far beyond its limits a drag may pull the view.</summary>
    public float maxToleranceForCameraMovement = 0.5f;

    readonly List<Graphic> _cachedList = new(32);
    bool _drag;
    int _lastFingerId = -1;
    Vector2? _initialTouchPosition;
    Vector2 _initialCameraPosition;
    Vector2 touchPosition;
    bool _zoomingByTouch;
    float _initialOrthograpicSize, _initialTouchDistance;

    /// <summary>The point of the screen towards which the wheel zooms.</summary>
    Vector2? zoomAnchor;

    /// <summary>Whether the interface lies at that point of the screen.</summary>
    public bool CheckUIRaycast(Vector2 screenPoint)
    {
        _cachedList.Clear();
        Ui.HitsAt(screenPoint, _cachedList);
        return _cachedList.Count > 0;
    }

    public void ProcessDoubleTouch(in Touch touch0, in Touch touch1)
    {
        EndDrag();
        var distance = Vector2.Distance(touch0.Position, touch1.Position);
        if (_zoomingByTouch)
        {
            ZoomByHand(_initialOrthograpicSize * (distance == 0 || _initialTouchDistance == 0 ? 1 : _initialTouchDistance / distance), zoomLerpValue, null);
        }
        else if (!CheckUIRaycast(touch0.Position) || !CheckUIRaycast(touch1.Position))
        {
            (_initialOrthograpicSize, _initialTouchDistance, _zoomingByTouch) = (MainCamera.Size, distance, true);
        }
    }

    void TakeInput()
    {
        var touches = IsFreezed ? [] : Pointer.Touches;
        if (touches.Length > 1) ProcessDoubleTouch(touches[0], touches[1]);
        else if (touches.Length == 1) ProcessSingleTouch(touches[0]);
        else EndDrag();
        if (!IsFreezed && !_drag && inputController != null) TakeIntents(inputController);
    }

    void ProcessSingleTouch(in Touch touch)
    {
        _zoomingByTouch = false;
        if (touch.Finger != _lastFingerId || touch.Phase == TouchPhase.Began)
        {
            EndDrag();
            _lastFingerId = touch.Finger;
            // What begins on a button or a list belongs to it, also when it slips off.
            if (!CheckUIRaycast(touch.Position)) _initialTouchPosition = touch.Position;
        }

        if (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled) EndDrag();
        else DragCamera(touch.Position);
    }

    void DragCamera(Vector2 screenPoint)
    {
        touchPosition = screenPoint;
        if (_drag || _initialTouchPosition is not { } start || Vector2.Distance(start, screenPoint) <= DragAfter) return;
        (_drag, _initialCameraPosition, zoomAnchor) = (true, Position, null);
        ResetTargetTransform();
    }

    /// <summary>Aims beyond the pointer by as much as the view lags, so that a view that is let go slides on.</summary>
    void FollowDrag()
    {
        var stuck = _initialCameraPosition - OnPlane(touchPosition - _initialTouchPosition!.Value, MainCamera.Size);
        _targetPosition = OnOpenGround(stuck + (stuck - Position) * speed);
        _lerpValue = swipeLerp;
    }

    void EndDrag() => (_drag, _initialTouchPosition) = (false, null);

    void TakeIntents(BaseInputController intents)
    {
        if (intents.ZoomIn != intents.ZoomOut && !CheckUIRaycast(Pointer.Position))
            ZoomByHand(_targetOrthograpicSize * (intents.ZoomIn ? 1 / zoomSpeed : zoomSpeed), swipeLerp, Pointer.Position);
        if (intents.Direction == Vector2.Zero || UIMainController.HasInstance && !UIMainController.Instance.IsScreenFree()) return;
        ResetTargetTransform();
        _targetPosition = OnOpenGround(_targetPosition + Vector2.Normalize(intents.Direction) * (keySpeed * MainCamera.Size * Clock.Delta));
        _lerpValue = swipeLerp;
    }

    void ZoomByHand(float size, float rate, Vector2? anchor) =>
        (_targetOrthograpicSize, zoomRate, zoomAnchor) = (Num.Clamp(size, minOrthographicSizeTouch, maxOrthographicSizeTouch * SDShare), rate, anchor);

    void KeepUnderPointer(Vector2 anchor, float sizeBefore)
    {
        var fromMiddle = anchor - Device.ScreenSize / 2;
        var shift = OnPlane(fromMiddle, sizeBefore) - OnPlane(fromMiddle, MainCamera.Size);
        _targetPosition = OnOpenGround(_targetPosition + shift);
        Position = Clamp(Position + shift, 0);
    }

    Vector2 OnOpenGround(Vector2 position) => Ground?.Clamp(position, Position) ?? position;

    /// <summary>How far the camera moves for the picture to move by these pixels. It looks down, so it has further to go in y.</summary>
    Vector2 OnPlane(Vector2 pixels, float size) =>
        pixels * (2 * size / Device.ScreenSize.Y) / new Vector2(1, Vector3.Transform(Vector3.UnitY, Transform.Rotation).Y);
}
