namespace Brisvale.Game;

/// <summary>Puts its canvas into the picture of a camera, so that the board's pieces can lie before and behind it.</summary>
public sealed class UIChangeCanvasRendererMode : Behaviour
{
    public Camera canvasCamera;
    public string sortingLayerName = "UI";
    public int layer;

    protected override void OnCreate()
    {
        if (!UIMainController.HasInstance || Host.Get<Canvas>() is not { } canvas) return;
        canvas.Camera = canvasCamera;
        canvas.Order = layer;
        canvas.SortLayer = sortingLayerName;
    }
}
