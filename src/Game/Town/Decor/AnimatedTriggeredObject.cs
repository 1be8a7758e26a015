namespace Brisvale.Game;

/// <summary>Raises a flag of its machines when something enters its hit area. Leaving changes nothing.</summary>
public sealed class AnimatedTriggeredObject : Behaviour
{
    // Set by the template.
    public MachinePlayer[] animators = [];
    public string boolValue = "";

    /// <summary>The object layers that count.</summary>
    public List<string> mask = [];

    protected override void OnTouch(HitArea other)
    {
        if (!mask.Contains(other.Host.Layer)) return;
        foreach (var animator in animators)
            if (animator.Ready)
                animator.Set(boolValue, true);
    }
}
