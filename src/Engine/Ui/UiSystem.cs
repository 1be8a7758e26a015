namespace Brisvale.Engine;

/// <summary>Canvases, their layout, and the pointer on them.</summary>
sealed class UiSystem : Module
{
    static readonly Comparison<Canvas> ByHeight = (a, b) => b.CompareHeight(a);

    readonly App app;
    readonly List<Canvas> canvases = [];
    readonly PointerDispatch pointer;

    public UiSystem(App app)
    {
        this.app = app;
        pointer = new PointerDispatch(this);
    }

    /// <summary>The text field that takes the letters.</summary>
    public TextField? Writer => app.Input.Writer;

    /// <summary>Those of the open windows, from the first to the last. The first one is seen.</summary>
    public List<Backdrop> Backdrops { get; } = [];

    public List<ScrollView> ScrollViews { get; } = [];

    public LayoutQueue Layouts { get; } = new();

    public void Add(Canvas canvas) => canvases.Add(canvas);

    public void Remove(Canvas canvas) => canvases.Remove(canvas);

    public override Phase[] Phases => [Phase.Input, Phase.Layout];

    public override void Run(Phase phase)
    {
        switch (phase)
        {
            case Phase.Input:
                app.Input.Advance(app.Platform.Input);
                pointer.Run(app.Input.Now);
                if (Writer is { } writer) writer.Write(app.Input);
                break;
            case Phase.Layout:
                foreach (var canvas in canvases) canvas.Fit();
                Layouts.Run();
                foreach (var view in ScrollViews) view.Follow();
                break;
        }
    }

    /// <summary>From the topmost one down; with <paramref name="first"/> no more than that.</summary>
    public void HitsAt(Vector2 screen, List<Graphic> into, bool first)
    {
        canvases.Sort(ByHeight);
        foreach (var canvas in canvases)
        {
            canvas.HitsAt(screen, into, first);
            if (first && into.Count > 0) return;
        }
    }

    /// <summary>Where no graphic lies: the area under the pointer, of the topmost camera that takes it.</summary>
    public HitArea? AreaAt(Vector2 screen) => app.Views.AreaAt(screen);
}
