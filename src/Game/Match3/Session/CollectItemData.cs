namespace Match3Engine;

/// <summary>Something that may count for a goal.</summary>
public struct CollectItemData
{
    /// <summary>Under which id the goals know it.</summary>
    public int id;

    public Transform item;

    /// <summary>Where its flight begins.</summary>
    public Vector3 bornPos;

    public Vector3 punchDir;
    public float upScale;

    /// <summary>Template of the picture that flies.</summary>
    public string? blueprintName;

    public bool simple;
}
