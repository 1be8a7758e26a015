namespace Match3Engine;

/// <summary>Stretches the picture behind a scene over the whole screen, whatever shape that has.</summary>
public sealed class LevelBackground : Behaviour
{
    /// <summary>Through which it is seen; the camera of the board when none is set.</summary>
    public Camera? camera;

    SpriteView picture = null!;
    float aspect;

    protected override void OnCreate() => picture = Host.Get<SpriteView>()!;

    protected override void OnLateTick()
    {
        if (camera != null) Fill(camera, camera.Size);
        // As far away as the camera ever gets.
        else if (FieldCamera.Instance is { } field) Fill(field.Camera, MathF.Max(field.initFOV, field.stageFOV));
    }

    void Fill(Camera seer, float halfHeight)
    {
        if (seer.Aspect == aspect || picture.Sprite is not { } sprite) return;
        aspect = seer.Aspect;
        var height = 2 * halfHeight;
        var size = sprite.Size / sprite.PixelsPerUnit;
        Transform.LocalScale = new Vector3(MathF.Max(height / size.Y, height * aspect / size.X));
    }
}
