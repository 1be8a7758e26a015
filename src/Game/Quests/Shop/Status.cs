namespace Shop;

/// <summary>Of an item of the shop or the training, or of a building's look. The save holds the numbers.</summary>
public enum Status
{
    unlocked = 0,
    locked = 1,
    bought = 2,
}
