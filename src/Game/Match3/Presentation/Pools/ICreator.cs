/*
 * Supplies a pool with a new object when none is idle.
 */
namespace Match3Engine.Core.ObjectPool;

public interface ICreator
{
    IPoolObject Create();
}
