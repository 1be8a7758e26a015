namespace Match3Engine;

/// <summary>The rules of one level: its moves, its goals, and how it ends.</summary>
public partial class LevelLogic : Behaviour
{
    public virtual int MovesCount { get; set; }

    public int EventCount { get; set; }

    /// <summary>Every goal that has to be reached is reached.</summary>
    public virtual bool IsComplete => false;

    /// <summary>Offers something that went to the goals; true when one took it.</summary>
    public virtual bool Collect(CollectItemData data) => false;

    /// <summary>Whether chips of this id may be turned into others.</summary>
    public virtual bool CanReplaceItem(int id) => true;
}
