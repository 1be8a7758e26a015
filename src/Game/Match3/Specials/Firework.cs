namespace Match3Engine;

/// <summary>Sends rockets to the goals.</summary>
public sealed class Firework : ChipBehaviour
{
    // Set by the template.
    // Three bodies, a belt and three heads, each with a picture for every colour; those not there aren't drawn.
    public SpriteView[] SrBody = [];
    public SpriteView? SrBelt;
    public SpriteView[] SrLead = [];
    public Sprite[] spritesBody = [];
    public Sprite[] spritesBelt = [];
    public Sprite[] spritesLead = [];

    public Transform RocketStart;

    internal Chip chip = null!;

    public override Chip GetChip() => chip;

    protected override void OnCreate() => chip = Host.Get<Chip>()!;

    /// <summary>A plain colour.</summary>
    internal int Id;

    internal int colorId;

    public void Initialize() => chip.id = colorId;
}
