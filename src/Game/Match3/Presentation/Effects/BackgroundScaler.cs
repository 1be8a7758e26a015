namespace Match3Engine;

/// <summary>The background grows with the picture of the camera, so that it always fills it.</summary>
public sealed class BackgroundScaler : Behaviour
{
    // Set by the scene.

    public Camera targetCamera;

    /// <summary>For a smaller camera it grows no smaller.</summary>
    public float minSize = 5;

    public float multiplier = 0.2f;

    protected override void OnLateTick() =>
        Transform.LocalScale = new Vector3(MathF.Max(minSize, targetCamera.Size) * multiplier);
}
