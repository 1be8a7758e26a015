namespace Match3Engine;

public enum TypeFlowerBed
{
    DisActiveRopes = 0,
    ActiveRopes = 1,
}

/// <summary>Throws chips of its colour onto the board.</summary>
public sealed class Flowerbed : Block
{
    // Set by the template.

    /// <summary>Plays while it throws chips.</summary>
    public Particles processParticles;

    /// <summary>The ropes; as many as it has at full level.</summary>
    public SpriteView[] levelSprites = [];

    public TypeFlowerBed typeFlowerbed;

    /// <summary>The fruits on it.</summary>
    public Transform[] chipSlots = [];
}
