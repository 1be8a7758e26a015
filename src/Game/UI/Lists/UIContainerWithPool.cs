namespace Brisvale.Game;

/// <summary>A list that shows one item for each data object, and uses its items again.</summary>
public abstract class UIContainerWithPool<T, TOrigin> : UIContainer<T, TOrigin> where T : UIObject<TOrigin>
{
    static readonly List<T> Shown = [];

    /// <summary>Parent of new items.</summary>
    public SceneObject? poolContainer;

    ObjectsPool<T>? m_elementsPool;

    public virtual void Init() => m_elementsPool ??= new ObjectsPool<T>(elementTemplate, poolContainer == null ? null : poolContainer.Transform);

    public override T GetInstance(TOrigin origin)
    {
        Init();
        var item = m_elementsPool!.Pop();
        item.Host.SetActive(true);
        return item;
    }

    /// <summary>The item keeps its origin until it shows another one.</summary>
    public override void DestroyInstance(T uiObject)
    {
        Init();
        uiObject.Host.SetActive(false);
        m_elementsPool!.Push(uiObject);
    }

    /// <summary>Takes back all items that can be seen.</summary>
    public override void DestroyAllInstances()
    {
        OnlyClear();
        elementsRoot.Host.FindAll(Shown);
        for (var i = Shown.Count - 1; i >= 0; i--) DestroyInstance(Shown[i]);
        Shown.Clear();
    }
}
