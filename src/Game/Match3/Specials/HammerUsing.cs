namespace Match3Engine;

/// <summary>Makes the stroke of the hammer felt; its clip tells the moment.</summary>
public sealed class HammerUsing : Behaviour
{
    /// <param name="fromAni">The clip that calls.</param>
    public void aniCallback(string fromAni)
    {
        CameraShake.shakeit();
        if (DodController.Instance is { } rates) rates.OnHammerUsed();
    }
}
