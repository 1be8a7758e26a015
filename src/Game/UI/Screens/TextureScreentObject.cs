namespace Brisvale.Game;

/// <summary>Enlarges what was made for 16:9 until it covers a screen of any shape.</summary>
public class TextureScreentObject : Behaviour
{
    const float Design = 16f / 9;

    protected override void OnCreate()
    {
        var aspect = Device.ScreenSize.X / Device.ScreenSize.Y;
        var scale = MathF.Max(aspect / Design, Design / aspect);
        Transform.LocalScale = new Vector3(scale, scale, 1);
    }
}

/// <summary>Gives a picture its size, and enlarges it until it covers a screen of any shape.</summary>
public sealed class TextureScreentAdapter : TextureScreentObject
{
    // Set by the template.
    public bool enableSetSize;
    public Vector2 setSize;

    protected override void OnCreate()
    {
        if (enableSetSize) ((UiRect)Transform).Size = setSize;
        else Host.Get<Picture>()?.NativeSize();
        base.OnCreate();
    }
}
