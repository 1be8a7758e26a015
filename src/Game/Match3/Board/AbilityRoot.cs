using Core.InputModule.Handlers;

namespace Match3Engine;

/// <summary>
/// A cell or a chip: something that carries a stack of abilities. They see every event before it does,
/// and their locks count as its own.
/// </summary>
public abstract class AbilityRoot : Behaviour, IAbility
{
    [Authored] internal bool _lockSwap;
    [Authored] internal bool _lockDestroy;
    [Authored] internal bool _lockGravity;
    [Authored] internal bool _lockMatch;
    [Authored] internal bool _lockReplace;
    [Authored] internal bool _lockMatchNear;

    /// <summary>Index 0 is the top.</summary>
    // PERF: most chips never get one, and then share the empty array.
    internal Ability[] _abilities = [];

    public abstract int X { get; }

    public abstract int Y { get; }

    public bool LockSwap
    {
        get => _lockSwap || Any(static x => x.LockSwap);
        set => _lockSwap = value;
    }

    public bool LockDestroy
    {
        get => _lockDestroy || Any(static x => x.LockDestroy);
        set => _lockDestroy = value;
    }

    public bool LockGravity
    {
        get => _lockGravity || Any(static x => x.LockGravity);
        set
        {
            if (_lockGravity == value) return;
            _lockGravity = value;
            OnGravityChanged();
        }
    }

    public bool LockMatch
    {
        get => _lockMatch || Any(static x => x.LockMatch);
        set => _lockMatch = value;
    }

    public bool LockReplace
    {
        get => _lockReplace || Any(static x => x.LockReplace);
        set => _lockReplace = value;
    }

    public bool LockMatchNear
    {
        get => _lockMatchNear || Any(static x => x.LockMatchNear);
        set => _lockMatchNear = value;
    }

    /// <summary>Puts an ability on top of the stack.</summary>
    /// <param name="ability">One that lies on no other stack.</param>
    /// <param name="setParent">Moves its object below this one, keeping its local place.</param>
    public void AddAbility<T>(T ability, bool setParent) where T : Ability
    {
        int layer;
        if (_abilities.Length == 0)
        {
            OnUnfocused();
            layer = GetLayer();
        }
        else
        {
            _abilities[0].OnUnfocused();
            layer = _abilities[0].GetLayer();
        }

        _abilities = [ability, .. _abilities];
        ability.SetRoot(this);
        ability.OnFocused();
        ability.SetLayer(layer + 1);
        if (setParent) ability.Transform.SetParent(Transform, keepWorld: false);
        OnGravityChanged();
    }

    public void RemoveAbility<T>(T ability) where T : Ability
    {
        ability.OnUnfocused();
        _abilities = Array.FindAll(_abilities, x => !ReferenceEquals(x, ability));
        ability.SetRoot(null);
        ability.Transform.SetParent(null, keepWorld: true);
        if (_abilities.Length == 0) OnFocused();
        else _abilities[0].OnFocused();
        OnGravityChanged();
    }

    /// <summary>The topmost ability of exactly this class.</summary>
    public T? GetAbility<T>() where T : Ability
    {
        for (var i = 0; i < _abilities.Length; i++)
            if (_abilities[i].GetType() == typeof(T))
                return (T)_abilities[i];
        return null;
    }

    /// <summary>All abilities, the top first.</summary>
    public IAbility[] GetAbility() => [.. _abilities];

    public bool OnMatch() => Takes(0, static (x, _) => x.OnMatch()) || DoMatch();

    public bool OnExplode() => Takes(0, static (x, _) => x.OnExplode()) || DoExplode();

    public bool OnMatchNear(int nearId) => Takes(nearId, static (x, id) => x.OnMatchNear(id)) || DoMatchNear(nearId);

    public bool OnPressDown(IHandlerVisitor visitor) => Takes(visitor, static (x, by) => x.OnPressDown(by)) || DoPressDown(visitor);

    public bool OnPressUp(IHandlerVisitor visitor) => Takes(visitor, static (x, by) => x.OnPressUp(by)) || DoPressUp(visitor);

    public bool OnClick(IHandlerVisitor visitor) => Takes(visitor, static (x, by) => x.OnClick(by)) || DoClick(visitor);

    public bool OnSwap(IHandlerVisitor visitor, Side swapSide) =>
        Takes((visitor, swapSide), static (x, by) => x.OnSwap(by.visitor, by.swapSide)) || DoSwap(visitor, swapSide);

    public bool OnMove(IHandlerVisitor visitor, Vector3 position) =>
        Takes((visitor, position), static (x, by) => x.OnMove(by.visitor, by.position)) || DoMove(visitor, position);

    public void OnFocused() => DoFocused();

    public void OnUnfocused() => DoUnocused();

    public abstract AbilityRoot? GetRoot();

    public abstract void SetRoot(AbilityRoot? root);

    public abstract int GetLayer();

    public abstract void SetLayer(int layer);

    protected abstract bool DoMatch();

    protected abstract bool DoExplode();

    protected abstract bool DoMatchNear(int nearId);

    protected virtual void DoFocused() { }

    protected virtual void DoUnocused() { }

    protected virtual bool DoPressDown(IHandlerVisitor visitor) => true;

    protected virtual bool DoPressUp(IHandlerVisitor visitor) => true;

    protected abstract bool DoClick(IHandlerVisitor visitor);

    protected abstract bool DoSwap(IHandlerVisitor visitor, Side swapSide);

    protected virtual bool DoMove(IHandlerVisitor visitor, Vector3 position) => true;

    /// <summary>Whether chips may move here may have changed; sleeping parts of the board look again.</summary>
    internal virtual void OnGravityChanged() { }

    bool Any(Func<Ability, bool> locks)
    {
        for (var i = 0; i < _abilities.Length; i++)
            if (locks(_abilities[i]))
                return true;
        return false;
    }

    /// <summary>Offers an event to the abilities, the top first; true when one of them took it.</summary>
    bool Takes<T>(T by, Func<Ability, T, bool> offer)
    {
        // Counted from below, because an ability may take itself off the stack meanwhile.
        for (var left = _abilities.Length; left > 0; left--)
            if (left <= _abilities.Length && offer(_abilities[^left], by))
                return true;
        return false;
    }
}
