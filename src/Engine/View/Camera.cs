namespace Brisvale.Engine;

/// <summary>
/// Draws the views of its own scene, and the canvases that name it. It looks along its z axis, without perspective.
/// Screen points are pixels from the lower left, with the depth along the view as z.
/// </summary>
public sealed class Camera : Behaviour
{
    string sees = "";
    string[] layers = [];

    /// <summary>Half the picture's height in world units.</summary>
    public float Size { get; set; } = 5;

    /// <summary>Cameras with a higher one draw over the others.</summary>
    public int Order { get; set; }

    public bool TakesPointer { get; set; }

    /// <summary>Object layers, separated by ";"; all when empty.</summary>
    [Authored]
    public string Sees
    {
        get => sees;
        set
        {
            sees = value;
            layers = value.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        }
    }

    /// <summary>Where it draws; none is the screen.</summary>
    public RenderTarget? Target { get; set; }

    /// <summary>What shows where nothing is drawn; the lowest camera on a target fills it with this.</summary>
    public Rgba Background { get; set; } = new(0.1f, 0.07f, 0.27f);

    /// <summary>The first enabled camera of the scene loaded last.</summary>
    public static Camera? Main => App.Current.Views.MainCamera;

    /// <summary>Width of the picture over its height.</summary>
    public float Aspect => Pixels.X / Pixels.Y;

    internal Vector2 Pixels => Target is { } target ? new Vector2(target.Width, target.Height) : App.Current.Platform.Graphics.Screen;

    internal bool SeesLayer(string layer) => Array.IndexOf(layers, layer) >= 0;

    /// <summary>From the world to the picture: x and y from −1 to 1, z the distance from the camera.</summary>
    internal Matrix4x4 Projection
    {
        get
        {
            Matrix4x4 way = FromWorld;
            return way * Matrix4x4.CreateScale(1 / (Size * Aspect), 1 / Size, 1);
        }
    }

    Matrix4x4 FromWorld =>
        Matrix4x4.CreateTranslation(-Transform.Position) * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(Transform.Rotation));

    public Vector3 ToScreen(Vector3 world)
    {
        Vector3 p = Vector3.Transform(world, FromWorld);
        Vector2 pixels = Pixels;
        var scale = pixels.Y / (2 * Size);
        return new Vector3(p.X * scale + pixels.X / 2, p.Y * scale + pixels.Y / 2, p.Z);
    }

    public Vector3 ToWorld(Vector3 screen)
    {
        Vector2 pixels = Pixels;
        var scale = 2 * Size / pixels.Y;
        var p = new Vector3((screen.X - pixels.X / 2) * scale, (screen.Y - pixels.Y / 2) * scale, screen.Z);
        return Vector3.Transform(p, Transform.Rotation) + Transform.Position;
    }

    public Ray RayAt(Vector2 screen) => new(ToWorld(new Vector3(screen, 0)), Vector3.Transform(Vector3.UnitZ, Transform.Rotation));

    /// <summary>Its picture at screen size. Call it after a wait for the end of the frame.</summary>
    public Texture Shoot() => App.Current.Views.Shoot(this);

    protected internal override void OnEnable() => App.Current.Views.Add(this);

    protected internal override void OnDisable() => App.Current.Views.Remove(this);
}
