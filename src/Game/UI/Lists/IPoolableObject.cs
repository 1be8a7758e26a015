namespace Brisvale.Game;

/// <summary>A part of the interface that a pool uses again.</summary>
public interface IPoolableObject
{
    /// <summary>It went back into its pool.</summary>
    void Reset();

    /// <summary>Once, when its pool has made it.</summary>
    void InitPool();
}
