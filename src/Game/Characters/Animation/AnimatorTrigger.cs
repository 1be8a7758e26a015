namespace Brisvale.Game;

/// <summary>Lets a button or a clip fire a trigger of a machine.</summary>
public sealed class AnimatorTrigger : Behaviour
{
    public MachinePlayer animator;

    public void SetTrigger(string name) => animator.Fire(name);
}
