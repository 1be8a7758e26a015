namespace Brisvale.Engine;

/// <summary>What a template ties to a signal: a method on an object, found by name when the signal is raised.</summary>
sealed class Binding(SceneObject target, Type? type, string method, bool hasValue, object? value)
{
    /// <param name="raised">What the signal gives; a constant of the template goes before it.</param>
    public void Call(object? raised)
    {
        // One that is switched off hears it, too: the call may be what switches it on again.
        if (target.gone || !target.live) return;
        var components = target.components;
        for (var i = 0; i < components.Count; i++)
            if (!components[i].gone && (type == null || type.IsInstanceOfType(components[i])))
                Messages.Call(components[i], method, hasValue ? value : raised);
    }

    /// <summary>What a copy of the tree has in its place: it calls that tree's own parts.</summary>
    public Binding ForCopy() =>
        new((SceneObject?)Cloning.Twin(target) ?? target, type, method, hasValue, value is EngineObject x ? Cloning.Twin(x) : value);
}

/// <summary>A signal as templates and copies see it.</summary>
interface IBindable
{
    IReadOnlyList<Binding> Bindings { get; }

    /// <summary>Takes the place of what was bound before.</summary>
    void Bind(IReadOnlyList<Binding> bindings);
}
