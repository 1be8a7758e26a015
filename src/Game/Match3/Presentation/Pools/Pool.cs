using Match3Engine.Memento;

namespace Match3Engine.Core.ObjectPool;

/// <summary>Idle objects of one kind: who came back first goes out first.</summary>
public sealed class Pool(ICreator creator) : IPool
{
    readonly Queue<IPoolObject> _itemList = [];

    public int Count => _itemList.Count;

    public IPoolObject Pop(IMemento state)
    {
        if (!_itemList.TryDequeue(out var item))
        {
            item = creator.Create();
            item.SetState(state);
            return item;
        }

        // Its place first: it shows as soon as it is out.
        item.SetState(state);
        item.OnPoolExit();
        return item;
    }

    public T Pop<T>(IMemento state) where T : IPoolObject => (T)Pop(state);

    public void Push(IPoolObject item)
    {
        item.OnPoolEnter();
        _itemList.Enqueue(item);
    }

    public void Clear()
    {
        var items = _itemList.ToArray();
        _itemList.Clear();
        for (var i = items.Length - 1; i >= 0; i--) items[i].Destroy();
    }
}
