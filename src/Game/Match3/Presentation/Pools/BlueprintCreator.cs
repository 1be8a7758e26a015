/*
 * Makes new objects for a pool by cloning one template, and throws when the clone has no component
 * that can be pooled.
 */
using Brisvale.Game;

namespace Match3Engine.Core.ObjectPool;

/// <summary>Copies a template.</summary>
public sealed class BlueprintCreator(SceneObject prototype) : ICreator
{
    public IPoolObject Create()
    {
        var made = EngineObject.Clone(prototype);
        return made.GetInterface<IPoolObject>() ?? throw new InvalidOperationException($"{prototype.Name} has nothing that can be pooled");
    }
}
