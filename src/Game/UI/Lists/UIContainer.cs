namespace Brisvale.Game;

/// <summary>A list that shows one item for each data object, found by its key.</summary>
public abstract class UIContainer<T, TOrigin> : Behaviour where T : UIObject<TOrigin>
{
    // Set by the template.
    public T elementTemplate;
    public UiRect elementsRoot;
    public Canvas? canvas;

    readonly OrderedDictionary<string, T> _elements = [];

    public virtual int Count() => _elements.Count;

    public virtual bool IsEmpty() => _elements.Count == 0;

    public virtual void Init(IEnumerable<TOrigin> origins)
    {
        foreach (var origin in origins) Add(origin);
    }

    public virtual bool Contains(TOrigin origin) => _elements.ContainsKey(GetKey(origin));

    /// <summary>The item that shows it; an unknown one is an error of the caller.</summary>
    public virtual T GetByOrigin(TOrigin origin) => _elements[GetKey(origin)];

    /// <summary>The list itself, not a copy.</summary>
    public virtual IReadOnlyDictionary<string, T> GetAllItems() => _elements;

    public abstract string GetKey(TOrigin origin);

    /// <summary>Shows it at the end of the list; a known key is an error of the caller.</summary>
    public virtual T Add(TOrigin origin)
    {
        var item = GetInstance(origin);
        item.Host.SetActive(true);
        item.Transform.SetParent(elementsRoot, keepWorld: false);
        item.Transform.ToFront();
        item.Origin = origin;
        _elements.Add(GetKey(origin), item);
        return item;
    }

    /// <summary>Adds it, or refreshes the item that has its key.</summary>
    public T Show(TOrigin origin)
    {
        if (!_elements.TryGetValue(GetKey(origin), out var item)) return Add(origin);
        item.Origin = origin;
        return item;
    }

    public virtual T GetInstance(TOrigin origin) => Clone(elementTemplate);

    public virtual void Remove(T uiObject)
    {
        if (uiObject == null) return;
        _elements.Remove(GetKey(uiObject.Origin));
        DestroyInstance(uiObject);
    }

    public virtual void Remove(TOrigin origin) => Remove(GetByOrigin(origin));

    public virtual void DestroyInstance(T uiObject) => Destroy(uiObject.Host);

    public virtual void Clear()
    {
        DestroyAllInstances();
        _elements.Clear();
    }

    /// <summary>Forgets the items; they stay to be seen.</summary>
    public virtual void OnlyClear() => _elements.Clear();

    /// <summary>Ends all that lies directly below this object, whether it is listed or not.</summary>
    public virtual void DestroyAllInstances()
    {
        for (var i = Transform.ChildCount - 1; i >= 0; i--)
        {
            var child = Transform.Child(i)!.Host;
            child.SetActive(false);
            Destroy(child);
        }

        _elements.Clear();
    }

    /// <summary>The earliest one; no key and no item when the list is empty.</summary>
    public virtual KeyValuePair<string?, T?> FirstOrDefault() => _elements.Count == 0 ? default : new(_elements.GetAt(0).Key, _elements.GetAt(0).Value);

    /// <summary>Takes in an item that was made elsewhere.</summary>
    public virtual void AddToElemens(string originKey, T uiObject) => _elements.Add(originKey, uiObject);

    public void Foreach(Action<T> action)
    {
        foreach (var item in _elements.Values) action(item);
    }

    public void RebuildCanvas()
    {
        if (canvas == null) return;
        canvas.Enabled = false;
        canvas.Enabled = true;
    }
}
