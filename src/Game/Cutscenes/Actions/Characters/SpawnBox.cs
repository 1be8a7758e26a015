namespace Brisvale.Game;

/// <summary>A box that somebody comes in. Its clip calls both methods.</summary>
public sealed class SpawnBox : Behaviour
{
    public event Action? OnComplete;

    public void OnCompleteAnimationEvent() => OnComplete?.Invoke();

    public void OnDestroyAnimationEvent() => Destroy(Host);
}
