namespace Brisvale.Game;

/// <summary>As long as it lives, the windows lie in the picture of a camera, so that its scene can draw before and behind them.</summary>
public sealed class UIChangeCanvasRendererMode : Behaviour
{
    // Set by the scene.
    public Camera canvasCamera;
    public string sortingLayerName = "UI";
    public int layer;

    Canvas? m_Canvas;
    (Camera? Camera, int Order, string SortLayer) before;

    protected override void OnCreate()
    {
        if (!UIMainController.HasInstance) return;
        m_Canvas = UIMainController.Instance.canvasScaler;
        before = (m_Canvas.Camera, m_Canvas.Order, m_Canvas.SortLayer);
        (m_Canvas.Camera, m_Canvas.Order, m_Canvas.SortLayer) = (canvasCamera, layer, sortingLayerName);
    }

    /// <summary>The windows outlive the scene, and its camera doesn't.</summary>
    protected override void OnDestroy()
    {
        if (m_Canvas != null) (m_Canvas.Camera, m_Canvas.Order, m_Canvas.SortLayer) = before;
    }
}
