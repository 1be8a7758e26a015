namespace Brisvale.Game;

/// <summary>An item of a list, which shows one data object.</summary>
public abstract class UIObject<T> : Behaviour, IPoolableObject
{
    T? _origin;

    /// <summary>What it shows.</summary>
    public T Origin
    {
        get => _origin!;
        set
        {
            _origin = value;
            OnOriginSet();
        }
    }

    public virtual void InitPool() { }

    public virtual void Reset() => _origin = default;

    /// <summary>Time to refresh texts, pictures and buttons.</summary>
    protected virtual void OnOriginSet() { }
}
