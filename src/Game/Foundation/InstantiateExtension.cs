namespace Brisvale.Game;

public enum Sibling
{
    SetAsFirstSibling,
    SetAsLastSibling,
}

/// <summary>Copies of one item that fill a list or a menu.</summary>
public static class InstantiateExtension
{
    /// <summary>An active copy beside the item, in its place.</summary>
    public static T InstantiateClone<T>(T item, Sibling sibling = Sibling.SetAsFirstSibling) where T : Component =>
        Clone(item, item.Transform.Parent, item.Transform.Position, sibling);

    /// <summary>An active copy below the parent, in the parent's place.</summary>
    public static T InstantiateClone<T>(T item, Transform parent, Sibling sibling) where T : Component =>
        Clone(item, parent, parent.Position, sibling);

    static T Clone<T>(T item, Transform? parent, Vector3 at, Sibling sibling) where T : Component
    {
        var clone = EngineObject.Clone(item, parent);
        clone.Host.SetActive(true);
        clone.Transform.Position = at;
        clone.Transform.Rotation = item.Transform.Rotation;
        clone.Transform.LocalScale = item.Transform.LocalScale;
        if (sibling == Sibling.SetAsFirstSibling) clone.Transform.ToBack();
        else clone.Transform.ToFront();
        return clone;
    }
}
