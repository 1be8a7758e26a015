namespace Brisvale.Game;

/// <summary>Legs keep up with a walk that is faster than they were drawn for.</summary>
public sealed class SpeedUpBehaviour : StateBehaviour
{
    public float baseSpeed = 3;
    public string FORWARD = CharacterAnimatorController.FORWARD;

    public override void OnEnter(MachinePlayer m) => OnUpdate(m);

    public override void OnUpdate(MachinePlayer m) => m.Speed = Math.Max(m.Float(FORWARD), baseSpeed) / baseSpeed;

    public override void OnExit(MachinePlayer m) => m.Speed = 1;
}
