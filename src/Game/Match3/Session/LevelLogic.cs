namespace Match3Engine;

/// <summary>The rules of one level: its moves, its goals, and how it ends.</summary>
public partial class LevelLogic : Behaviour
{
    Action? firstMoveMade;

    /// <summary>Raised once, at the first move.</summary>
    public event Action? OnFirstMoveMaked
    {
        add => firstMoveMade += value;
        remove => firstMoveMade -= value;
    }

    public bool IsFirstMoveMaked { get; set; }

    public virtual int MovesCount { get; set; }

    public int EventCount { get; set; }

    /// <summary>Every goal that has to be reached is reached.</summary>
    public virtual bool IsComplete => false;

    /// <summary>Offers something that went to the goals; true when one took it.</summary>
    public virtual bool Collect(CollectItemData data) => false;

    /// <summary>Whether some goal on the panel is about things of that id.</summary>
    public virtual bool CollectionItem(int id) => false;

    /// <summary>Whether chips of this id may be turned into others.</summary>
    public virtual bool CanReplaceItem(int id) => true;

    /// <summary>Notes that the level has begun for good; later calls do nothing.</summary>
    public void ProcessFirstMove()
    {
        if (IsFirstMoveMaked) return;
        IsFirstMoveMaked = true;
        var told = firstMoveMade;
        firstMoveMade = null;
        told?.Invoke();
    }
}
