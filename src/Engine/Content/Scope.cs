namespace Brisvale.Engine;

/// <summary>Where an element stands: its file, and the objects that its references lead to.</summary>
/// <param name="File">For errors.</param>
/// <param name="Self">The object that the element belongs to; null in a data asset.</param>
/// <param name="Root">The top of its template.</param>
/// <param name="Others">The other top objects of a scene.</param>
sealed record Scope(string File, SceneObject? Self = null, SceneObject? Root = null, List<SceneObject>? Others = null)
{
    /// <summary>The object of that name that is nearest: below this one first, then beside and above it.</summary>
    /// <param name="path">"name", "name/child", "self" or "root".</param>
    public SceneObject? Find(string path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        var first = name switch
        {
            "self" => Self,
            "root" => Root,
            _ => FindNear(name),
        };
        return slash < 0 || first is null ? first : first.Transform.Child(path[(slash + 1)..])?.host;
    }

    SceneObject? FindNear(string name)
    {
        if (Self is null) return null;
        for (var t = Self.Transform; t is not null; t = t.Parent)
        {
            if (t.host.Name == name) return t.host;
            if (FindBelow(t, name) is { } found) return found;
            if (ReferenceEquals(t.host, Root)) break;
        }

        if (Others is not null)
            foreach (var other in Others)
                if (other.Name == name || FindBelow(other.Transform, name) is not null)
                    return other.Name == name ? other : FindBelow(other.Transform, name);
        return null;
    }

    /// <summary>Level by level.</summary>
    static SceneObject? FindBelow(Transform top, string name)
    {
        var queue = new Queue<Transform>(top.children);
        while (queue.TryDequeue(out var t))
        {
            if (t.host.Name == name) return t.host;
            foreach (var child in t.children) queue.Enqueue(child);
        }

        return null;
    }
}
