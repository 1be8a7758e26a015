namespace Match3Engine;

/// <summary>An object that flies to its target by itself.</summary>
public abstract class FlyAnimation : Behaviour
{
    /// <summary>Starts the flight and tells its seconds.</summary>
    public abstract float FlyTo(Vector3 pos, Vector3 scale, float timeScale);
}
