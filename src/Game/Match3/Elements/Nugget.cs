namespace Match3Engine;

/// <summary>Gold on a cell; each hit breaks off a piece.</summary>
public sealed class Nugget : Block
{
    /// <summary>The pieces of gold on it.</summary>
    public Transform[] goldSlots = [];

    /// <summary>Hidden for a while after each hit.</summary>
    public SceneObject? nuggetMaskObj;
}
