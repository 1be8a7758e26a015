namespace Match3Engine;

/// <summary>Tells how many bombs have set each other off, and goes when its clip has ended.</summary>
public sealed class UIExplosionChainPopupTween : Behaviour
{
    // Set by the template.

    /// <summary>By the length of the chain; the last one stands for all longer ones.</summary>
    public ClipPlayer[] skeletonAnimations = [];

    public string animationName = "";

    public void Show(int length)
    {
        var chosen = skeletonAnimations[Math.Min(length, skeletonAnimations.Length - 1)];
        chosen.Host.SetActive(true);
        Run(Play(chosen));
    }

    Steps Play(ClipPlayer chosen)
    {
        yield return chosen.Play(animationName);
        Destroy(Host);
    }
}
