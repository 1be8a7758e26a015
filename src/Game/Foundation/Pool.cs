namespace Brisvale.Game;

/// <summary>Objects to be used again; makes one when none is free.</summary>
public sealed class Pool<T> where T : class
{
    public Func<T> ObjectGenerator;

    readonly Stack<T?> _objects = [];

    public Pool(Func<T> objGenerator)
    {
        ArgumentNullException.ThrowIfNull(objGenerator);
        ObjectGenerator = objGenerator;
    }

    public bool IsEmpty => _objects.Count == 0;

    public void Precache(int count)
    {
        for (var i = 0; i < count; i++) PutObject(ObjectGenerator());
    }

    public T GetObject()
    {
        while (_objects.TryPop(out var free))
            if (free is not null)
                return free;
        return ObjectGenerator();
    }

    public void PutObject(T item) => _objects.Push(item);

    /// <summary>The free ones, the next one first.</summary>
    public T?[] GetObjectReferences() => [.. _objects];

    public void Clear() => _objects.Clear();
}
