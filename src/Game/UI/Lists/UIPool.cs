/*
 * Hands out copies of a template component and takes them back for reuse. Free items lie switched
 * off in one list and handed-out ones in a second: Get moves an item from the first to the second,
 * Destroy moves it back and resets it. The bulk removals run through one filtered loop that calls
 * Destroy. A default value has no lists, so Get logs an error and returns null there, and the
 * removals do nothing.
 */
namespace Brisvale.Game;

/// <summary>Free and handed-out copies of one item; copies of this value share them.</summary>
public struct UIPool<T> where T : Component, IPoolableObject
{
    readonly List<T>? _itemPool;
    readonly Transform _poolParent;
    readonly Transform _baseTransform;
    readonly T _baseObject;
    /// <summary>
    /// False when free items lie below the same parent that shows them; then neither Get nor
    /// Destroy moves an item, and only its active flag changes.
    /// </summary>
    readonly bool _needChangeParent;
    List<T>? _activedPool;

    /// <param name="baseObject">Copied for every item.</param>
    /// <param name="baseParent">Where items are shown.</param>
    /// <param name="startSize">Items made at once.</param>
    /// <param name="poolParent">Where free items lie; none is a new place in the interface's pool container.</param>
    /// <param name="async">Makes no items before they are needed.</param>
    public UIPool(T baseObject, Transform baseParent, int startSize, SceneObject? poolParent = null, bool async = false)
    {
        _baseTransform = baseParent;
        if (poolParent == null)
        {
            _poolParent = new SceneObject(baseObject.Name + "_PoolParent").Transform;
            _poolParent.SetParent(UIMainController.Instance.poolContainer, keepWorld: true);
            _needChangeParent = true;
        }
        else
        {
            _poolParent = poolParent.Transform;
            _needChangeParent = baseParent != _poolParent;
        }

        _baseObject = baseObject;
        _itemPool = new List<T>(startSize);
        _activedPool = [];
        // With async the loop ends at once, and startSize only sets the capacity of the list.
        for (var i = 0; i < startSize && !async; i++) Instantiate(notAddToPool: false);
    }

    public readonly T Instantiate(bool notAddToPool)
    {
        var item = EngineObject.Clone(_baseObject);
        item.Transform.SetParent(_poolParent, keepWorld: true);
        item.Host.SetActive(false);
        item.Transform.LocalScale = Vector3.One;
        // With true the item is in neither list, and the caller has to track it, as Get does.
        if (!notAddToPool) _itemPool!.Add(item);
        item.InitPool();
        return item;
    }

    public readonly T? Get(bool createWhenNoneLeft) => Get(_baseTransform, createWhenNoneLeft);

    /// <summary>A free item, shown below that parent.</summary>
    public readonly T? Get(Transform cTransform, bool createWhenNoneLeft)
    {
        if (_itemPool is null)
        {
            Log.Error("Error: pool not created!");
            return null;
        }

        if (_itemPool.Count == 0 && !createWhenNoneLeft) return null;
        // A new clone isn't put among the free items, so the list is still empty on the next line
        // and nothing is removed there.
        var item = _itemPool.Count > 0 ? _itemPool[^1] : Instantiate(notAddToPool: true);
        if (_itemPool.Count > 0) _itemPool.RemoveAt(_itemPool.Count - 1);
        _activedPool!.Add(item);
        if (_needChangeParent) item.Transform.SetParent(cTransform, keepWorld: true);
        item.Host.SetActive(true);
        item.Transform.LocalScale = Vector3.One;
        item.Transform.LocalPosition = item.Transform.LocalPosition with { Z = 0 };
        return item;
    }

    public readonly void Destroy(T? item)
    {
        if (item == null || _itemPool is null) return;
        if (_needChangeParent)
        {
            item.Transform.SetParent(_poolParent, keepWorld: true);
            item.Transform.LocalScale = Vector3.One;
        }

        item.Host.SetActive(false);
        _itemPool.Add(item);
        _activedPool!.Remove(item);
        item.Reset();
    }

    public readonly void DestroyAll() => DestroyAll(static (_, _) => true, null);

    /// <summary>Those shown below that parent.</summary>
    public readonly void DestroyAllFrom(Transform cTransform) => DestroyAll(static (item, at) => item.Transform.Parent == at, cTransform);

    /// <summary>The one on that object.</summary>
    public readonly void DestroyAll(Transform cTransform) => DestroyAll(static (item, at) => item.Transform == at, cTransform);

    /// <summary>
    /// Gives out the live list, not a copy: a Destroy during a foreach over it breaks the loop.
    /// </summary>
    public List<T> GetActived() => _activedPool ??= [];

    readonly void DestroyAll(Func<T, Transform?, bool> which, Transform? at)
    {
        if (_itemPool is null || _activedPool is null) return;
        // Runs backwards because Destroy takes the item out of this list. Going up, removing index
        // 0 would move the next item to 0 and the loop would skip it.
        for (var i = _activedPool.Count - 1; i >= 0; i--)
            if (which(_activedPool[i], at))
                Destroy(_activedPool[i]);
    }
}
