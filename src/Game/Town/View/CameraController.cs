namespace Brisvale.Game;

/// <summary>
/// The town's view. Everybody only names a goal; the camera glides there in its own plane, and never shows what lies beyond
/// the valley. The last goal wins.
/// </summary>
public sealed partial class CameraController : Behaviour
{
    /// <summary>A drag measures against the moving camera, so larger steps would make the view swing.</summary>
    const float LongestStep = 0.02f;

    /// <summary>Seconds. Whoever walks may never be caught up with.</summary>
    const float LongestWay = 3;

    const float NearEnough = 0.2f, SizeNearEnough = 0.05f;

    static readonly Rect UnlockRect = new(-1073741824, -1073741824, 2147483648, 2147483648);
    static CameraController? instance;

    // Set by the template.

    /// <summary>Per second: the share of the way that ordinary moves make.</summary>
    public float defaultLerpValue = 4;

    public float zoomLerpValue = 3;

    /// <summary>At zoom 1.</summary>
    public float defaultOrthographicSize = TownSpace.UsualCameraSize;

    /// <summary>Limits of the zoom that the story sets.</summary>
    public float minOrthographicSize = 4, maxOrthographicSize = 10;

    public float reduceMaxOrthographicSizeOnSD = 0.8f;

    /// <summary>What the view may show, in the camera's plane.</summary>
    public Rect cameraVisibleRect;

    /// <summary>Sleeps while the camera is off.</summary>
    public SceneObject? scenery;

    Rect? m_CameraLockLimits;
    Vector2 _targetPosition;
    float _lerpValue;
    float _targetOrthograpicSize;
    float zoomRate;
    Transform? _targetTransform;

    /// <summary>The goal as it was named, while a zoom goes on: a view that shrinks gets nearer to the valley's edge.</summary>
    Vector2? wishedPosition;

    double moveEnds, zoomEnds;
    bool isSD;

    public static CameraController? Instance => instance == null ? null : instance;

    public Camera MainCamera { get; private set; } = null!;

    /// <summary>The player's hand keeps the middle of the view there; the story goes anywhere.</summary>
    public OpenGround? Ground { get; set; }

    public bool IsOverOpenGround => Ground?.Holds(_targetPosition) != false;

    /// <summary>The player's hand doesn't move the view; the story still does.</summary>
    public bool IsFreezed { get; set; }

    public bool IsMovingToTarget => Clock.Now < moveEnds;

    public bool IsZooming => Clock.Now < zoomEnds;

    Vector2 Position
    {
        get => Transform.Position.AsVector2();
        set => Transform.Position = new Vector3(value, Transform.Position.Z);
    }

    float SDShare => isSD ? reduceMaxOrthographicSizeOnSD : 1;

    /// <summary>Brings a point of the world into the middle, at the usual pace.</summary>
    public void LookAt(Vector3 point) => MoveCameraByTargetPosition(point, defaultLerpValue);

    /// <summary>Shows somebody who walks about: at the rim of the open town not in the middle, but with more land than clouds around.</summary>
    public void LookAtWalker(Vector3 place)
    {
        ResetTargetTransform();
        if (GetPointOnCameraPlane(place, out var point)) MoveCameraToPosition(Ground?.Clamp(point) ?? point);
    }

    /// <summary>Brings a point of the world into the middle, and ends a follow.</summary>
    public void MoveCameraByTargetPosition(Vector3 targetPosition, float lerpValue)
    {
        if (!GetPointOnCameraPlane(targetPosition, out var point))
        {
            Log.Error("Wrong targetPosition", this);
            return;
        }

        ResetTargetTransform();
        MoveCameraToPosition(point, lerpValue);
    }

    /// <param name="worldPosition">In the camera's plane.</param>
    public void MoveCameraToPosition(Vector2 worldPosition) => MoveCameraToPosition(worldPosition, defaultLerpValue);

    public void MoveCameraToPosition(Vector2 worldPosition, float lerpValue)
    {
        (_targetPosition, _lerpValue, moveEnds) = (worldPosition, lerpValue, Clock.Now + LongestWay);
        wishedPosition = worldPosition;
        ClampTargetPosition();
    }

    public void SetTargetTransform(Transform targetTransform, float lerpValue) =>
        (_targetTransform, _lerpValue, moveEnds) = (targetTransform, lerpValue, Clock.Now + LongestWay);

    public void ResetTargetTransform() => (_targetTransform, wishedPosition) = (null, null);

    public void ResetSpeed() => _lerpValue = defaultLerpValue;

    /// <summary>Where it is going, in its plane.</summary>
    public Vector2 GetPosition() => _targetPosition;

    public float GetDistanceToTargetPosition() => Vector2.Distance(Position, _targetPosition);

    /// <param name="value">2 shows things twice as large as usual.</param>
    public void ZoomCamera(float value)
    {
        _zoomingByTouch = false;
        zoomAnchor = null;
        _targetOrthograpicSize = ClampCameraOrtographicZoom(defaultOrthographicSize / value);
        (zoomRate, zoomEnds) = (zoomLerpValue, Clock.Now + LongestWay);
    }

    public void ZoomCameraImmediately(float value)
    {
        ZoomCamera(value);
        (MainCamera.Size, zoomEnds) = (_targetOrthograpicSize, 0);
    }

    /// <param name="value">False lets the view go anywhere, true brings the limits back.</param>
    public void LockCameraRect(bool value)
    {
        if (value)
        {
            cameraVisibleRect = m_CameraLockLimits ?? cameraVisibleRect;
            m_CameraLockLimits = null;
        }
        else
        {
            m_CameraLockLimits ??= cameraVisibleRect;
            cameraVisibleRect = UnlockRect;
        }
    }

    /// <summary>The town is drawn and takes the pointer.</summary>
    public void Enable() => Switch(true);

    public void Disable() => Switch(false);

    /// <summary>Behind the loading screen: the town's pictures leave the graphics card before those of a level come.</summary>
    public Steps MakeRoom()
    {
        Disable();
        Assets.FreeUnused();
        // They go once a frame has been drawn without them.
        yield return Wait.Frame;
        yield return Wait.Frame;
    }

    /// <summary>Where the camera has that point in its middle; false for one behind it.</summary>
    public bool GetPointOnCameraPlane(Vector3 targetPosition, out Vector2 cameraPosition)
    {
        var forward = Vector3.Transform(Vector3.UnitZ, Transform.Rotation);
        var distance = Num.Near(forward.Z, 0) ? 0 : (targetPosition.Z - Transform.Position.Z) / forward.Z;
        cameraPosition = distance > 0 ? (targetPosition - forward * distance).AsVector2() : Vector2.Zero;
        return distance > 0;
    }

    protected override void OnCreate()
    {
        instance = this;
        MainCamera = Host.Get<Camera>()!;
        isSD = Assets.Quality == PictureQuality.Low;
        (_targetPosition, _lerpValue) = (Position, defaultLerpValue);
        (_targetOrthograpicSize, zoomRate) = (MainCamera.Size, zoomLerpValue);
    }

    // After those whom it follows have moved. What hangs over the map is made later, and so it is placed later.
    protected override void OnLateTick()
    {
        if (!MainCamera.Enabled) return;
        var steps = Math.Max(1, (int)MathF.Ceiling(Clock.Delta / LongestStep));
        TakeInput();
        for (var i = 0; i < steps; i++) Step(Clock.Delta / steps);
    }

    void Switch(bool on)
    {
        MainCamera.Enabled = on;
        if (inputController != null) inputController.Enabled = on;
        if (scenery != null) scenery.SetActive(on);
        EndDrag();
    }

    void Step(float seconds)
    {
        if (!IsZooming) wishedPosition = null;
        _targetPosition = wishedPosition ?? _targetPosition;
        if (_drag) FollowDrag();
        if (_targetTransform != null && GetPointOnCameraPlane(_targetTransform.Position, out var point)) _targetPosition = point;
        StepZoom(seconds);
        ClampTargetPosition();
        if (GetDistanceToTargetPosition() < NearEnough) moveEnds = 0;
        if (Position == _targetPosition) return;
        var next = Vector2.Lerp(Position, _targetPosition, Math.Min(1, _lerpValue * seconds));
        // A growing view or window reaches over the edge before the target knows.
        Position = Clamp(Vector2.Distance(next, _targetPosition) < 0.001f ? _targetPosition : next, maxToleranceForCameraMovement);
    }

    void StepZoom(float seconds)
    {
        var before = MainCamera.Size;
        var left = Math.Abs(before - _targetOrthograpicSize);
        if (left < SizeNearEnough) zoomEnds = 0;
        if (left == 0) return;
        MainCamera.Size = left < 0.001f ? _targetOrthograpicSize : Num.Lerp(before, _targetOrthograpicSize, Math.Min(1, zoomRate * seconds));
        if (zoomAnchor is { } anchor) KeepUnderPointer(anchor, before);
    }

    void ClampTargetPosition() => _targetPosition = Clamp(_targetPosition, _drag ? maxToleranceForCameraMovement : 0);

    /// <summary>To where the whole view stays inside; a view that is larger than the valley stays over its middle.</summary>
    Vector2 Clamp(Vector2 position, float tolerance)
    {
        var half = new Vector2(MainCamera.Size * MainCamera.Aspect, MainCamera.Size) - new Vector2(tolerance);
        var middle = cameraVisibleRect.Center;
        return Vector2.Clamp(position, Vector2.Min(cameraVisibleRect.Min + half, middle), Vector2.Max(cameraVisibleRect.Max - half, middle));
    }

    float ClampCameraOrtographicZoom(float value) => Num.Clamp(value, minOrthographicSize, maxOrthographicSize * SDShare);
}
