namespace Brisvale.Game;

/// <summary>Copies of one template, to be used again. Whoever takes one shows it, and hides it before giving it back.</summary>
/// <param name="template">Copied when none is free.</param>
/// <param name="root">Parent of new copies.</param>
public sealed class ObjectsPool<T>(T template, Transform? root = null) where T : Component
{
    readonly Stack<T> _pool = [];

    public T Pop()
    {
        if (_pool.TryPop(out var free)) return free;
        var made = EngineObject.Clone(template);
        if (root != null) made.Transform.SetParent(root, keepWorld: false);
        return made;
    }

    public void Push(T obj) => _pool.Push(obj);
}
