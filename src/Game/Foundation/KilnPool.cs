namespace Brisvale.Game;

/// <summary>Objects of many templates, to be used again; each template has a holder of its own.</summary>
public sealed class KilnPool<T> where T : class, IKilnPoolable, IPoolable
{
    readonly Dictionary<string, Pool<T>> _objectPools = [];
    readonly Dictionary<string, Transform> _objParents = [];
    readonly Func<string, T> _objectGenerator;
    readonly Transform _poolParent;
    readonly bool _active;

    /// <param name="objGenerator">Makes an object of the template with that name.</param>
    /// <param name="parent">Of all holders.</param>
    /// <param name="activePool">Switches free objects off one by one; else the parent, switched off, hides them all.</param>
    public KilnPool(Func<string, T> objGenerator, Transform parent, bool activePool)
    {
        ArgumentNullException.ThrowIfNull(objGenerator);
        (_objectGenerator, _poolParent, _active) = (objGenerator, parent, activePool);
        parent.Host.SetActive(activePool);
    }

    public void Precache(string blueprintName, int count)
    {
        var pool = PoolOf(blueprintName);
        for (var i = 0; i < count; i++) pool.PutObject(CreateNewObject(blueprintName));
    }

    public T GetObject(string blueprintName)
    {
        var pool = PoolOf(blueprintName);
        var x = pool.IsEmpty ? CreateNewObject(blueprintName) : pool.GetObject();
        if (_active) x.Host.SetActive(true);
        x.OnPoolExit();
        return x;
    }

    /// <summary>Into the pool that its object's name tells.</summary>
    public void PutObject(T item)
    {
        var name = item.Host.Name;
        var pool = PoolOf(name);
        if (_active) item.Host.SetActive(false);
        item.Host.Transform.SetParent(_objParents[name], keepWorld: true);
        pool.PutObject(item);
        item.OnPoolEnter();
    }

    /// <summary>Ends all free objects and the holders.</summary>
    public void Clear()
    {
        foreach (var pool in _objectPools.Values)
            foreach (var x in pool.GetObjectReferences())
                EngineObject.Destroy(x?.Host);
        foreach (var holder in _objParents.Values) EngineObject.Destroy(holder.Host);
        _objectPools.Clear();
        _objParents.Clear();
    }

    Pool<T> PoolOf(string name) => _objectPools.TryGetValue(name, out var pool) ? pool : CreateNewPool(name);

    Pool<T> CreateNewPool(string name)
    {
        _objParents[name] = new SceneObject("[Pool]" + name, _poolParent).Transform;
        return _objectPools[name] = new Pool<T>(() => _objectGenerator(name));
    }

    T CreateNewObject(string name)
    {
        var x = _objectGenerator(name);
        x.Host.Name = name;
        if (_active) x.Host.SetActive(false);
        x.Host.Transform.SetParent(_objParents[name], keepWorld: true);
        x.DespawnAction = () => PutObject(x);
        return x;
    }
}
