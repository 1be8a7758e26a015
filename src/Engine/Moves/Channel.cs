/*
 * Packs a position, colour, size or lone number into a Vector4, so that one pair of delegates
 * serves every kind of property. The channels hold no target: the caller passes it to Read and
 * Write each time, and it must be of the type that the channel casts to. Clips use only X:
 * ClipState keeps the X of Read as the value before, and writes single numbers back through Wide.
 */
namespace Brisvale.Engine;

/// <summary>How a tween reads and writes one property; numbers stand in X.</summary>
sealed class Channel(Func<object, Vector4>? read, Action<object?, Vector4> write)
{
    public static readonly Channel Move = new(x => Wide(Of(x).Position), (x, v) => Of(x).Position = Narrow(v));
    /// <summary>
    /// Takes the other axes from the position at the moment of writing, so MoveX and MoveY can run
    /// on one object together.
    /// </summary>
    public static readonly Channel MoveX = new(x => Wide(Of(x).Position.X), (x, v) => Of(x).Position = Of(x).Position with { X = v.X });
    /// <summary>
    /// The number comes in X, as with all single numbers, and goes to Y.
    /// </summary>
    public static readonly Channel MoveY = new(x => Wide(Of(x).Position.Y), (x, v) => Of(x).Position = Of(x).Position with { Y = v.X });
    public static readonly Channel MoveLocal = new(x => Wide(Of(x).LocalPosition), (x, v) => Of(x).LocalPosition = Narrow(v));
    public static readonly Channel Scale = new(x => Wide(Of(x).LocalScale), (x, v) => Of(x).LocalScale = Narrow(v));
    /// <summary>
    /// Having a Part, it is gathered into a Pose by ClipState.Show, which then doesn't call Write.
    /// </summary>
    public static readonly Channel Turn =
        new(x => Wide(Of(x).LocalAngles.Z), (x, v) => Of(x).LocalAngles = Of(x).LocalAngles with { Z = v.X }) { Part = PosePart.Angle };
    public static readonly Channel Tint = new(x => Wide(((ITinted)x).Color), (x, v) => ((ITinted)x!).Color = ToColor(v));
    /// <summary>
    /// Keeps the colour that stands at the moment of writing, so a Tint in between isn't undone.
    /// </summary>
    public static readonly Channel Fade = new(x => Wide(((ITinted)x).Color.A), (x, v) => ((ITinted)x!).Color = ((ITinted)x).Color.WithAlpha(v.X));
    public static readonly Channel FadeAll = new(x => Wide(((IFaded)x).Alpha), (x, v) => ((IFaded)x!).Alpha = v.X);

    public static readonly Channel Place = new(x => Wide(Ui(x).AnchoredPosition), (x, v) => Ui(x).AnchoredPosition = new(v.X, v.Y));
    public static readonly Channel AnchorMin = new(x => Wide(Ui(x).AnchorMin), (x, v) => Ui(x).AnchorMin = new(v.X, v.Y));
    public static readonly Channel AnchorMax = new(x => Wide(Ui(x).AnchorMax), (x, v) => Ui(x).AnchorMax = new(v.X, v.Y));
    public static readonly Channel Resize = new(x => Wide(Ui(x).Size), (x, v) => Ui(x).Size = new(v.X, v.Y));
    /// <summary>
    /// A value on its way from 0 to 1 switches the object on only once past the middle: 0.5 is
    /// still off, 0.6 is on.
    /// </summary>
    public static readonly Channel Active = new(x => Wide(Of(x).Host.Active ? 1 : 0), (x, v) => Of(x).Host.SetActive(v.X > 0.5f));
    public static readonly Channel Nothing = new(_ => default, (_, _) => { });

    /// <summary>Missing where a tween always has its start value.</summary>
    public Func<object, Vector4>? Read => read;

    public Action<object?, Vector4> Write => write;

    /// <summary>What it changes of an object's own place, turn or size; clips write these together.</summary>
    public PosePart Part { get; init; }

    /// <summary>Where a change applies to the transform; else null.</summary>
    public static Channel? Of(TweenPlayer.Change change) => change switch
    {
        TweenPlayer.Change.Move => Move,
        TweenPlayer.Change.MoveX => MoveX,
        TweenPlayer.Change.MoveY => MoveY,
        TweenPlayer.Change.MoveLocal => MoveLocal,
        TweenPlayer.Change.Scale => Scale,
        TweenPlayer.Change.Turn => Turn,
        TweenPlayer.Change.Place => Place,
        TweenPlayer.Change.AnchorMin => AnchorMin,
        TweenPlayer.Change.AnchorMax => AnchorMax,
        TweenPlayer.Change.Resize => Resize,
        _ => null,
    };

    public static Vector4 Wide(float x) => new(x, 0, 0, 0);

    public static Vector4 Wide(Vector2 v) => new(v, 0, 0);

    public static Vector4 Wide(Vector3 v) => new(v, 0);

    public static Vector4 Wide(Rgba c) => new(c.R, c.G, c.B, c.A);

    /// <summary>
    /// Drops W, which Wide filled with 0.
    /// </summary>
    public static Vector3 Narrow(Vector4 v) => new(v.X, v.Y, v.Z);

    public static Rgba ToColor(Vector4 v) => new(v.X, v.Y, v.Z, v.W);

    static Transform Of(object? x) => (Transform)x!;

    static UiRect Ui(object? x) => (UiRect)x!;
}
