namespace Brisvale.Game;

/// <summary>Fires a trigger of another character, else of the first thing of that name.</summary>
public sealed class SetTargetTriggerOnExit : StateBehaviour
{
    public string targetName = "";
    public string variableName = "";

    public override void OnExit(MachinePlayer m)
    {
        if (Performer.Find(targetName) is [var first, ..]) first.Animation.OrNull()?.Animator?.Fire(variableName);
    }
}
