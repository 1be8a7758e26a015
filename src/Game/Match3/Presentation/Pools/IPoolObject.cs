using Match3Engine.Memento;

namespace Match3Engine.Core.ObjectPool;

public interface IPoolObject : IOriginator
{
    void OnPoolEnter();

    /// <summary>Not called for an object that was just made.</summary>
    void OnPoolExit();

    void Destroy();
}
