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

    int _lockCount;

    /// <summary>The frame in which the last lock went.</summary>
    long unlockedAt;
    IHandlerVisitor _handleVisitor = DefaultHandlerVisitor.GetInstance();
    IDeviceImplementation _inputDeviceImpl = null!;
    DeviceInputAdapter _deviceInputAdapter = null!;

    /// <summary>The board doesn't answer to the player.</summary>
    public static bool IsLocked => main._handleVisitor is LockInputHandlerVisitor;

    /// <summary>Nobody may touch the board until the lock is released. Locks are counted.</summary>
    /// <param name="ctlSettingBtn">Whether the pause button goes off, too.</param>
    public static void LockInput(bool ctlSettingBtn)
    {
        main._lockCount++;
        main.SetVisitor(LockInputHandlerVisitor.GetInstance());
        HUDController.DisableButtons(ctlSettingBtn);
    }

    /// <summary>The last lock that goes leads back to normal play, whatever mode there was before.</summary>
    public static void UnlockInput()
    {
        if (--main._lockCount > 0) return;
        main._lockCount = 0;
        main.unlockedAt = Clock.Frame;
        main.SetVisitor(DefaultHandlerVisitor.GetInstance());
        HUDController.EnableButtons();
    }

    public static void UnlockAllInput()
    {
        main._lockCount = 1;
        UnlockInput();
    }

    public void SetVisitor(IHandlerVisitor visitor)
    {
        _handleVisitor.OnDeactivate();
        _handleVisitor = visitor;
        visitor.OnActivate();
    }

    /// <summary>Back to normal play. While the board is locked, the last lock that goes leads there.</summary>
    public void LeaveMode()
    {
        if (_lockCount == 0) SetVisitor(DefaultHandlerVisitor.GetInstance());
    }

    /// <summary>The place on the board under that point of the screen.</summary>
    public Vector3 GetWorldPointerPosition(Vector3 screenPosition) =>
        controlCamera == null ? screenPosition : controlCamera.RayAt(new Vector2(screenPosition.X, screenPosition.Y)).Origin;

    /// <summary>Whoever closes a window over the board doesn't touch the cell below.</summary>
    void IDeviceInputAdapter.OnPointerDown(Vector3 position)
    {
        if (!IsLocked && Clock.Frame != unlockedAt) _deviceInputAdapter.OnPointerDown(GetWorldPointerPosition(position));
    }

    void IDeviceInputAdapter.OnPointerUp(Vector3 position) =>
        _deviceInputAdapter.OnPointerUp(GetWorldPointerPosition(position));

    void IDeviceInputAdapter.OnPointerMove(Vector3 position) =>
        _deviceInputAdapter.OnPointerMove(GetWorldPointerPosition(position));

    void IGameInput.OnPointerDown(IInputHandler handler) => handler.OnPointerDown(_handleVisitor);

    void IGameInput.OnPointerUp(IInputHandler handler) => handler.OnPointerUp(_handleVisitor);

    void IGameInput.OnPointerClick(IInputHandler handler) => handler.OnPointerClick(_handleVisitor);

    void IGameInput.OnPointerSwap(IInputHandler handler, Side swapSide) => handler.OnPointerSwap(_handleVisitor, swapSide);

    void IGameInput.OnPointerMove(IInputHandler handler, Vector3 position) => handler.OnPointerMove(_handleVisitor, position);

    protected override void OnCreate()
    {
        main = this;
        _deviceInputAdapter = new DeviceInputAdapter(this, Host.Scene);
        _inputDeviceImpl = Pointer.Mobile ? new TouchInput(this) : new DesktopInput(this);
    }

    protected override void OnFirstFrame()
    {
        if (controlCamera == null) controlCamera = Camera.Main;
    }

    protected override void OnTick() => _inputDeviceImpl.Handle();
}
