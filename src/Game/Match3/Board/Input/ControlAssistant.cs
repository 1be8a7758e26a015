using Core.InputModule;
using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>
/// Owns the input of the board: reads the pointer, finds what it touches and hands it the current mode.
/// While somebody holds a lock, nothing on the board answers.
/// </summary>
public sealed class ControlAssistant : Behaviour, IDeviceInputAdapter, IGameInput
{
    public static ControlAssistant main = null!;

    /// <summary>Through which the pointer is read; without one, the scene's main camera.</summary>
    public Camera? controlCamera;

    readonly Counter _lockCount = new();

    /// <summary>The frame in which the last lock went.</summary>
    long unlockedAt;

    /// <summary>The mode; it gets nothing while a lock is held.</summary>
    IHandlerVisitor _handleVisitor = DefaultHandlerVisitor.GetInstance();
    IDeviceImplementation _inputDeviceImpl = null!;
    DeviceInputAdapter _deviceInputAdapter = null!;

    // Where the pointer is on the board, also beside the cells and while it is locked.
    public event Action<Vector2>? OnPointerDownEvent;
    public event Action<Vector2>? OnPointerUpEvent;
    public event Action<Vector2>? OnPointerMoveEvent;

    /// <summary>The board doesn't answer to the player.</summary>
    public static bool IsLocked => main._lockCount > 0;

    IHandlerVisitor Visitor => _lockCount > 0 ? LockInputHandlerVisitor.GetInstance() : _handleVisitor;

    /// <summary>Ends the present mode; nobody may touch the board until every such hold is given back.</summary>
    /// <param name="owner">At the latest, the lock goes with it.</param>
    /// <param name="ctlSettingBtn">Whether the pause button goes off, too.</param>
    public static Hold LockInput(Component owner, bool ctlSettingBtn = false)
    {
        var hold = main._lockCount.Take(owner);
        if (!hold.Open) return hold;
        main.LeaveMode();
        HUDController.DisableButtons(ctlSettingBtn);
        return hold;
    }

    /// <summary>Another mode. It lifts no lock.</summary>
    public void SetVisitor(IHandlerVisitor visitor)
    {
        _handleVisitor.OnDeactivate();
        _handleVisitor = visitor;
        visitor.OnActivate();
    }

    /// <summary>Back to normal play.</summary>
    public void LeaveMode() => SetVisitor(DefaultHandlerVisitor.GetInstance());

    /// <summary>The place on the board under that point of the screen.</summary>
    public Vector3 GetWorldPointerPosition(Vector3 screenPosition) =>
        controlCamera == null ? screenPosition : controlCamera.RayAt(new Vector2(screenPosition.X, screenPosition.Y)).Origin;

    /// <summary>Whoever closes a window over the board doesn't touch the cell below.</summary>
    void IDeviceInputAdapter.OnPointerDown(Vector3 position)
    {
        var place = Announce(position, OnPointerDownEvent);
        if (!IsLocked && Clock.Frame != unlockedAt) _deviceInputAdapter.OnPointerDown(place);
    }

    void IDeviceInputAdapter.OnPointerUp(Vector3 position) =>
        _deviceInputAdapter.OnPointerUp(Announce(position, OnPointerUpEvent));

    void IDeviceInputAdapter.OnPointerMove(Vector3 position) =>
        _deviceInputAdapter.OnPointerMove(Announce(position, OnPointerMoveEvent));

    void IGameInput.OnPointerDown(IInputHandler handler) => handler.OnPointerDown(Visitor);

    void IGameInput.OnPointerUp(IInputHandler handler) => handler.OnPointerUp(Visitor);

    void IGameInput.OnPointerClick(IInputHandler handler) => handler.OnPointerClick(Visitor);

    void IGameInput.OnPointerSwap(IInputHandler handler, Side swapSide) => handler.OnPointerSwap(Visitor, swapSide);

    void IGameInput.OnPointerMove(IInputHandler handler, Vector3 position) => handler.OnPointerMove(Visitor, position);

    protected override void OnCreate()
    {
        main = this;
        _lockCount.Freed = UnlockInput;
        _deviceInputAdapter = new DeviceInputAdapter(this, Host.Scene);
        _inputDeviceImpl = Pointer.Mobile ? new TouchInput(this) : new DesktopInput(this);
    }

    protected override void OnFirstFrame()
    {
        if (controlCamera == null) controlCamera = Camera.Main;
    }

    protected override void OnTick() => _inputDeviceImpl.Handle();

    protected override void OnDestroy() => _lockCount.Freed = null;

    /// <summary>Tells the listeners the place on the board, and gives it.</summary>
    Vector3 Announce(Vector3 screenPosition, Action<Vector2>? listeners)
    {
        var place = GetWorldPointerPosition(screenPosition);
        listeners?.Invoke(new Vector2(place.X, place.Y));
        return place;
    }

    void UnlockInput()
    {
        unlockedAt = Clock.Frame;
        HUDController.EnableButtons();
    }
}
