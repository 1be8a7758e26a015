/*
 * Each pool gets a named holder below this singleton, and its template holders go below that.
 */
namespace Brisvale.Game;

/// <summary>Makes pools whose free objects lie below it.</summary>
public sealed class PoolManager : TallowSingleton<PoolManager>
{
    public static PoolManager GetInstance() => HasInstance ? Instance! : CreateInstance(dontDestroyOnLoad: false);

    /// <summary>
    /// Each call makes a new pool and holder, even for a repeated name.
    /// </summary>
    public void InitPool<T>(string poolName, Func<string, T> objGenerator, out KilnPool<T> targetPool, bool activePool)
        where T : class, IKilnPoolable, IPoolable =>
        targetPool = new KilnPool<T>(objGenerator, new SceneObject(poolName, Transform).Transform, activePool);
}
