/*
 * Lends objects out in a given state and takes them back.
 */
using Match3Engine.Memento;

namespace Match3Engine.Core.ObjectPool;

public interface IPool
{
    IPoolObject Pop(IMemento state);

    T Pop<T>(IMemento state) where T : IPoolObject;

    void Push(IPoolObject item);
}
