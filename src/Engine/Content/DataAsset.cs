namespace Brisvale.Engine;

/// <summary>Data from a file below content/resources, named after its class. It is loaded once and shared.</summary>
public abstract class DataAsset : EngineObject
{
    /// <summary>After all fields are set.</summary>
    public virtual void OnLoad() { }

    /// <summary>Has fields of its own; what they refer to is shared.</summary>
    public DataAsset Copy() => (DataAsset)MemberwiseClone();
}
