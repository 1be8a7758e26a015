namespace Brisvale.Engine;

/// <summary>Objects, components and assets. A destroyed one equals null.</summary>
public abstract partial class EngineObject
{
}
