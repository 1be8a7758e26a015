namespace Brisvale.Game;

/// <summary>Makes its object larger on narrow screens and smaller on wide ones.</summary>
public sealed class UIScaler : Behaviour
{
    /// <summary>The shape of screen on which it keeps its size.</summary>
    public float defaultAspect = 1.7777778f;

    public Camera? _camera;

    Vector2 screen;

    public void SetScale()
    {
        screen = Device.ScreenSize;
        if (_camera == null) _camera = Camera.Main;
        if (_camera == null) _camera = App.Find<Camera>();
        if (_camera == null) return;
        var scale = defaultAspect / _camera.Aspect;
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }

    protected override void OnEnable() => SetScale();

    protected override void OnAppFocus(bool focused)
    {
        if (focused) SetScale();
    }

    protected override void OnTick()
    {
        if (screen != Device.ScreenSize) SetScale();
    }
}
