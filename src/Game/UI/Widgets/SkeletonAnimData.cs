namespace Brisvale.Game;

/// <summary>One step in a row of puppet animations.</summary>
public sealed class SkeletonAnimData
{
    public string animName = "";

    /// <summary>Seconds before the step begins.</summary>
    public float timeDelta;

    public bool loop;

    /// <summary>When that animation has ended.</summary>
    public Action? callback;
}
