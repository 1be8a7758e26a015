namespace Brisvale.Game;

/// <summary>Makes visible what goes on in the machine of a figure, and asks it for gestures and walks.</summary>
public sealed class FigureReader : Behaviour
{
    // Set by the scene.
    public CharacterAnimatorController figure;

    /// <summary>Those of its children that are named after a parameter have a label "value" for it.</summary>
    public Transform? values;

    /// <summary>Whether the one who asked for a gesture still waits.</summary>
    public Label? waiting;

    public void Ask(string gesture) => figure.PlayAnimation(gesture, 0, 1, reverse: false);

    public void Walk(string waypoint) => figure.MovementAgent!.MoveToTarget(waypoint, -1, -1, deleteObj: false);

    // After the machines of this frame.
    protected override void OnLateTick()
    {
        if (waiting != null) waiting.Text = figure.isWaitEndAnimation ? "waits" : "goes on";
        if (values == null || figure.Animator is not { } machine) return;
        foreach (var (name, kind) in machine.Parameters)
            if (values.Child(name)?.Child("value")?.Host.Get<Label>() is { } label)
                label.Text = kind is ParameterKind.Bool or ParameterKind.Trigger ? machine.Bool(name) ? "yes" : "no" : $"{machine.Float(name):0.##}";
    }
}
