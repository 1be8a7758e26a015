namespace Cutscene;

/// <summary>A piece of an asset: a step of a cutscene, a gift, a letter. The game only reads it.</summary>
public class Node : DataAsset
{
    /// <summary>Has fields of its own; the nodes that it refers to are shared.</summary>
    public virtual Node Clone() => (Node)Copy();
}
