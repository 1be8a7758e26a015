namespace Brisvale.Engine;

/// <summary>Where a bone rests in its parent; its children follow it.</summary>
sealed class PuppetBone
{
    public string name = "";
    public string parent = "";
    public Vector2 at;
    public float angle;
    internal int parentIndex = -1;
}

/// <summary>A place for one picture at a time.</summary>
sealed class PuppetSlot
{
    public string name = "";
    public string bone = "";
    internal int boneIndex;
}

sealed class PuppetSkin
{
    public string name = "";
    internal readonly List<PuppetPart> parts = [];
}

/// <summary>A picture for a slot, placed by its middle.</summary>
sealed class PuppetPart
{
    public string slot = "";
    public string name = "";
    public Sprite? sprite;
    public Vector2 at;
    public float angle;
    public TweenValue scale = new(Vector4.One, 1);
    internal int slotIndex;
}
