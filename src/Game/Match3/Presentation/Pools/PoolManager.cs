using Match3Engine.Core.ObjectPool;
using Match3Engine.Memento;

namespace Match3Engine.ObjectPool;

/// <summary>The short-lived effects of the level, reused by the names of their templates.</summary>
public sealed class PoolManager : Behaviour
{
    /// <summary>Templates that are ready from the start; others are looked up when they are first asked for.</summary>
    public SceneObject[] pooled = [];

    readonly Dictionary<string, Pool> _poolList = [];
    readonly HashSet<string> missing = [];

    /// <summary>None, and one line in the log, when no template has this name.</summary>
    public IPoolObject? Pop(string group, IMemento state) => Find(group) is { } pool ? pool.Pop(state) : null;

    /// <summary>Where it was used the last time.</summary>
    public IPoolObject? Pop(string group) => Pop(group, new DummyMemento());

    public T? Pop<T>(string group, IMemento state) where T : class, IPoolObject => Pop(group, state) as T;

    public T? Pop<T>(string group) where T : class, IPoolObject => Pop<T>(group, new DummyMemento());

    /// <summary>Shows an effect that returns by itself, upright at that place.</summary>
    public void Show(string group, Vector3 position)
    {
        if (App.Current.Watched) Pop(group, new AutoPushParticleEffect.Memento { position = position });
    }

    /// <summary>Takes the item back; without a pool of that name it is destroyed.</summary>
    public void Push(string group, IPoolObject item)
    {
        if (_poolList.TryGetValue(group, out var pool)) pool.Push(item);
        else item.Destroy();
    }

    protected override void OnCreate()
    {
        foreach (var template in pooled) Add(template);
    }

    protected override void OnDestroy()
    {
        foreach (var pool in _poolList.Values) pool.Clear();
        _poolList.Clear();
    }

    Pool? Find(string group)
    {
        if (_poolList.TryGetValue(group, out var pool)) return pool;
        if (missing.Contains(group)) return null;
        if (Templates.Get(group) is { } template && template.Get<IPoolObject>() != null) return Add(template);
        missing.Add(group);
        Log.Error($"there is no effect \"{group}\"", this);
        return null;
    }

    Pool Add(SceneObject template)
    {
        var pool = new Pool(new BlueprintCreator(template));
        _poolList.Add(template.Name, pool);
        return pool;
    }
}
