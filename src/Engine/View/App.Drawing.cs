namespace Brisvale.Engine;

public sealed partial class App
{
    internal Views Views { get; private set; } = null!;

    /// <summary>Draws the frame as it stands, without a window too, and tells who was drawn from back to front.</summary>
    public IReadOnlyList<EngineObject> DrawList()
    {
        List<EngineObject> drawn = Views.Painter.Drawn = [];
        Views.Draw();
        Views.Painter.Drawn = null;
        return drawn;
    }
}
