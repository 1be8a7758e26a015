namespace Brisvale.Game;

/// <summary>Who waits for this gesture goes on as soon as the state begins.</summary>
public sealed class CallEventOnEnter : StateBehaviour
{
    public string AnimationName = "";

    public override void OnEnter(MachinePlayer m) => Release(m, AnimationName);

    internal static void Release(MachinePlayer m, string animationName)
    {
        if (m.Host.Get<CharacterAnimatorController>() is { } controller && controller.currentAnimation == animationName) controller.AnimationEnd();
    }
}
