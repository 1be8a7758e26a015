namespace Brisvale.Game;

/// <summary>Nobody waits for this gesture while the machine is in the state.</summary>
public sealed class CallEventOnUpdate : StateBehaviour
{
    public string AnimationName = "";

    public override void OnUpdate(MachinePlayer m) => CallEventOnEnter.Release(m, AnimationName);
}
