namespace Match3Engine;

/// <summary>Earth that fills a cell, perhaps with diamonds or a bomb inside.</summary>
public sealed class Ground : Collectible
{
    // Set by the template.
    public BorderedTile border;

    public Sprite[] sprites = [];
    public Sprite[] stoneSprites = [];
    public Sprite[] diamondSprites = [];
    public Sprite[] bombSprites = [];

    internal int LockPower;
    internal int Diamonds;

    /// <summary>Above 0, a bomb of this radius plus one lies inside.</summary>
    internal int Bombs = -1;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;

    public void Initialize() { }

    public void SetDiamonds(int count) => Diamonds = Math.Max(0, count);

    public void SetStoneLockPower(int power) => LockPower = Math.Max(0, power);

    public void SetBombs(int bombPower) => Bombs = Math.Max(0, bombPower);
}
