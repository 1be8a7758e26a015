namespace Brisvale.Engine;

/// <summary>
/// Makes copies of a template that is needed all the time, out of the parts of copies that were destroyed long ago.
/// They live and end like any other copy. Only components that can be renewed serve again: a reference to any other one
/// reads as absent for good, one to the objects themselves until <see cref="Rest"/> more copies have gone.
/// </summary>
public sealed class Spares(SceneObject template)
{
    /// <summary>So many wait before the oldest serves again. By then, no tween or routine remembers it.</summary>
    public const int Rest = 32;

    readonly Queue<SceneObject> ended = new();

    /// <summary>A living copy in the scene of whoever runs.</summary>
    public SceneObject Make(Vector3? at = null)
    {
        var old = ended.Count > Rest ? ended.Dequeue() : null;
        var copy = Cloning.Clone(template, null, at, old is not null && Fits(old, template) ? old : null);
        if (App.Current.MayReuse) copy.spares = this;
        return copy;
    }

    internal void Keep(SceneObject copy) => ended.Enqueue(copy);

    /// <summary>Nothing was added or taken away in its life.</summary>
    static bool Fits(SceneObject old, SceneObject source)
    {
        if (source.Transform.GetType() != typeof(Transform)) return false;
        if (old.components.Count != source.components.Count || old.Transform.ChildCount != source.Transform.ChildCount) return false;
        for (var i = 0; i < source.components.Count; i++)
            if (old.components[i].GetType() != source.components[i].GetType())
                return false;
        for (var i = 0; i < source.Transform.ChildCount; i++)
            if (!Fits(old.Transform.children[i].host, source.Transform.children[i].host))
                return false;
        return true;
    }
}
