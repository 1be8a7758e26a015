namespace Brisvale.Game;

/// <summary>Lets a second machine walk in step with a character.</summary>
public sealed class CharacterAnimatorControllerListener : Behaviour
{
    public MachinePlayer animator;
    public CharacterAnimatorController parent;

    protected override void OnTick()
    {
        if (parent.MovementAgent is { } movement) animator.Set(CharacterAnimatorController.FORWARD, movement.GetCurrentSpeed(), parent.forwardDampTime);
    }
}
