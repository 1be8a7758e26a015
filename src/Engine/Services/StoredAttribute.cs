namespace Brisvale.Engine;

/// <summary>
/// On a field that isn't public: it is written to JSON. On a class: a stored text may name it, to be made again.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Class, Inherited = false)]
public sealed class StoredAttribute : Attribute;

/// <summary>A public field that isn't written to JSON.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotStoredAttribute : Attribute;

/// <summary>Takes part when its fields are written to JSON and read back.</summary>
public interface IStoredHooks
{
    void BeforeWrite();

    void AfterRead();
}
