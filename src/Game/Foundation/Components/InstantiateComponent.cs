namespace Brisvale.Game;

/// <summary>Makes a copy of a template when a clip or a button says so; once, until it is reset.</summary>
public sealed class InstantiateComponent : Behaviour
{
    // Set by the template.
    public InstantiateComponentsArray.ObjectData spawn = new();

    public void InstantiateTrigger() => spawn.InstantiateAsChildTrigger(null);

    public void InstantiateAsChildTrigger() => spawn.InstantiateAsChildTrigger(Transform);

    public void ResetTrigger() => spawn.ResetTrigger();
}
