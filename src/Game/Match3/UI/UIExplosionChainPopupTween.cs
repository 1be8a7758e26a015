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
        KeepOverBoard((UiRect)chosen.Transform);
        Run(Play(chosen));
    }

    /// <summary>At the edge it would be taken for a note of the panels.</summary>
    void KeepOverBoard(UiRect words)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        words.Corners(corners);
        var free = (new Vector2(FieldAssistant.Width, FieldAssistant.Height) - (corners[2] - corners[0]).AsVector2()) / 2;
        free = Vector2.Max(free, Vector2.Zero);
        var at = Transform.Position;
        Transform.Position = new Vector3(Math.Clamp(at.X, -free.X, free.X), Math.Clamp(at.Y, -free.Y, free.Y), at.Z);
    }

    Steps Play(ClipPlayer chosen)
    {
        yield return chosen.Play(animationName);
        Destroy(Host);
    }
}
