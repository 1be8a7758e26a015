using Brisvale.Game;

namespace Match3Engine;

/// <summary>
/// The camera of the level. It draws near when the board is revealed and away when it is hidden.
/// Without one in the scene, the board counts as shown.
/// </summary>
public sealed class FieldCamera : TallowSingleton<FieldCamera>
{
    /// <summary>
    /// Sizes by the shape of the picture, before the reveal and after it. Between the shapes they go over into each
    /// other; 0 stands for what the scene has set.
    /// </summary>
    static readonly (float Aspect, float Init, float Stage)[] Shapes =
    [
        (1.33f, 7.2f, 6.8f), (1.5f, 5.4f, 5.27f), (1.6f, 0, 0), (1.67f, 0, 0), (1.78f, 5.27f, 5), (2.06f, 0, 0), (2.17f, 5.4f, 5),
    ];

    /// <summary>Cells by which a basket hangs below the board.</summary>
    const float BasketDepth = 0.95f;

    // Half the height of the picture, in world units. Set by the scene, then by the shape of the window.
    public float initFOV = 5.27f;
    public float stageFOV = 5;

    /// <summary>Seconds of the reveal.</summary>
    public float ScaleDuratime = 0.3f;

    /// <summary>Cells above and below the board that the panels need in an upright window.</summary>
    const float UprightBand = 2.6f;

    /// <summary>Cells of frame and air beside the board there.</summary>
    const float UprightMargin = 0.27f;

    Camera? cam;
    float sceneInit;
    float sceneStage;
    float aspect;
    Field? fitted;

    /// <summary>0 before the reveal, 1 while the board is shown.</summary>
    float nearness;

    bool isFieldShown;
    bool onShow;
    bool inShow;
    bool inHide;

    /// <summary>Asked for during a hide: the reveal follows it.</summary>
    bool showAfterHide;

    /// <summary>Raised when the reveal is half done: the level goes on with its next phase.</summary>
    public static event Action? Revealed;

    /// <summary>From the middle of a reveal to the next hide.</summary>
    public static bool IsFieldShown => Instance is not { } camera || camera.isFieldShown;

    /// <summary>The board takes the width, and the panels stand above and below it.</summary>
    public bool IsUpright { get; private set; }

    public Camera Camera
    {
        get
        {
            if (cam == null) cam = Host.Get<Camera>() ?? Host.Add<Camera>();
            return cam;
        }
    }

    static Field? Board => FieldAssistant.main != null ? FieldAssistant.main.field : null;

    public static Vector3 ScreenToWorldPoint(Vector3 point) => Instance!.Camera.ToWorld(point);

    public static Vector3 WorldToScreenPoint(Vector3 point) => Instance!.Camera.ToScreen(point);

    /// <summary>Draws near, once until the next hide.</summary>
    public static void ShowField()
    {
        if (Instance is not { } camera)
        {
            Revealed?.Invoke();
            return;
        }

        camera.showAfterHide = camera.inHide;
        if (camera.onShow) return;
        camera.onShow = true;
        camera.Run(camera.ShowFieldRoutine());
    }

    public static void HideField()
    {
        if (Instance is { } camera) camera.Run(camera.HideFieldRoutine());
    }

    /// <summary>Away at once, for a reveal to come.</summary>
    public static void SetInitField()
    {
        if (Instance is not { } camera) return;
        camera.isFieldShown = false;
        camera.SetNearness(0);
    }

    protected override void Init()
    {
        Transform.Position = new(0, 0, -10);
        (sceneInit, sceneStage) = (initFOV, stageFOV);
        FitShape();
    }

    /// <summary>The player may change the shape of the window at any time.</summary>
    protected override void OnLateTick()
    {
        if (Camera.Aspect == aspect && Board == fitted) return;
        FitShape();
        SetNearness(nearness);
    }

    void FitShape()
    {
        (aspect, fitted) = (Camera.Aspect, Board);
        var (init, stage) = SizesFor(Num.Round(aspect, 2));
        // The baskets of the highest boards would be cut off.
        var back = HasBasketsBelow(fitted) ? MathF.Max(0, fitted!.height / 2f + BasketDepth - stage) : 0;
        (initFOV, stageFOV) = (init + back, stage + back);
    }

    static bool HasBasketsBelow(Field? board)
    {
        for (var x = 0; x < board?.width; x++)
            if (board.collectors[x, 0] != 0)
                return true;
        return false;
    }

    (float Init, float Stage) SizesFor(float shape)
    {
        // Narrower than all known ones: what stands beside the board needs the same width.
        var stage = Shapes[0].Stage * Shapes[0].Aspect / shape;
        var upright = fitted == null ? stage : MathF.Max((fitted.width / 2f + UprightMargin) / shape, fitted.height / 2f + UprightBand);
        IsUpright = shape < Shapes[0].Aspect && upright < stage;
        if (shape < Shapes[0].Aspect) stage = MathF.Min(stage, upright);
        if (shape < Shapes[0].Aspect) return (stage * Shapes[0].Init / Shapes[0].Stage, stage);
        var i = Shapes.Length - 1;
        while (shape < Shapes[i].Aspect) i--;
        if (i == Shapes.Length - 1) return Sizes(i);
        var (a, b) = (Sizes(i), Sizes(i + 1));
        var share = (shape - Shapes[i].Aspect) / (Shapes[i + 1].Aspect - Shapes[i].Aspect);
        return (Num.Lerp(a.Init, b.Init, share), Num.Lerp(a.Stage, b.Stage, share));
    }

    (float Init, float Stage) Sizes(int i) => Shapes[i].Init == 0 ? (sceneInit, sceneStage) : (Shapes[i].Init, Shapes[i].Stage);

    void SetNearness(float value)
    {
        nearness = value;
        Camera.Size = initFOV + (stageFOV - initFOV) * value;
    }

    Steps ShowFieldRoutine()
    {
        if (inShow) yield break;
        inShow = true;
        Tween.Value(0, 1, ScaleDuratime, SetNearness, this);
        yield return Wait.Seconds(ScaleDuratime * 0.5f);
        Revealed?.Invoke();
        inShow = false;
        isFieldShown = true;
    }

    Steps HideFieldRoutine()
    {
        if (inHide) yield break;
        inHide = true;
        isFieldShown = false;
        Tween.Value(1, 0, 1, SetNearness, this);
        yield return Wait.Seconds(1);
        inHide = false;
        onShow = false;
        if (!showAfterHide) yield break;
        showAfterHide = false;
        ShowField();
    }
}
