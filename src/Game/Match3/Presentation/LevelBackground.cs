namespace Match3Engine;

/// <summary>Stretches the picture behind the board over the whole screen, whatever shape that has.</summary>
public sealed class LevelBackground : Behaviour
{
    SpriteView picture = null!;
    float aspect;

    protected override void OnCreate() => picture = Host.Get<SpriteView>()!;

    protected override void OnLateTick()
    {
        if (FieldCamera.Instance is not { } field || field.Camera.Aspect == aspect || picture.Sprite is not { } sprite) return;
        aspect = field.Camera.Aspect;
        // As far away as the camera ever gets.
        var height = 2 * MathF.Max(field.initFOV, field.stageFOV);
        var size = sprite.Area.Size / sprite.PixelsPerUnit;
        Transform.LocalScale = new Vector3(MathF.Max(height / size.Y, height * aspect / size.X));
    }
}
