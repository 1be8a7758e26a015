namespace Brisvale.Game;

/// <summary>Keeps its object in the upper left corner of the picture, whatever shape the window has. Where the camera zooms, it stays behind like the rest of the world.</summary>
public sealed class CornerStage : Behaviour
{
    // Set by the scene.
    public Camera targetCamera;

    float size;
    Vector2 screen;

    protected override void OnCreate() => size = targetCamera.Size;

    protected override void OnTick()
    {
        if (screen == Device.ScreenSize) return;
        screen = Device.ScreenSize;
        Transform.LocalPosition = new Vector3(-size * targetCamera.Aspect, size, 0);
    }
}
