/*
 * Gathers chips through ChargedBlock, shows their share in its gauge, and starts DestroyLine when
 * it is full. That routine moves the mower from cell to cell, clears each one as it arrives, sets
 * off a cross-shaped blast in the last, then reports to the goal and leaves. Holds on the session
 * last until the routine ends. Clear raises the shared SessionAssistant.EventCount between hits,
 * so that one pass can strip several layers.
 */
using Brisvale.Game;
using Match3Engine.Explosions;
using Match3Engine.LawnmowerBuilder;

namespace Match3Engine;

/// <summary>
/// Once it has got enough chips of its colour, it drives to the edge of the board, clears every cell on its way and
/// ends with a blast.
/// </summary>
public sealed class Lawnmower : ChargedBlock
{
    const int ChipPoints = 60;
    const string Sound = "Car";

    // Set by the template.
    public Body body;
    public Diamond diamond;
    public BodyGlow bodyGlow;
    public WindowGlow windowGlow;
    public DiamondGlow diamondGlow;
    public LawnmowerBottle bottle;
    public LawnmowerBlade blade;
    public SpriteView shadow;

    /// <summary>For the ways up and down.</summary>
    public Sprite shadowSprite;

    /// <summary>Smokes while it drives.</summary>
    public SceneObject Particle;

    internal int targetColor;

    /// <summary>Chips that it needs.</summary>
    internal int activateCount;

    /// <summary>Cells per second.</summary>
    internal float speed;

    internal MoveDirection direction;

    /// <summary>Of the blast at the end of its way, 0 to 3.</summary>
    internal int destroyExplosionRadius;

    Side Way => direction switch
    {
        MoveDirection.Down => Side.Bottom,
        MoveDirection.Up => Side.Top,
        MoveDirection.Left => Side.Left,
        _ => Side.Right,
    };

    public override int Gives(int goal) => goal == (int)Constants.ChipType.Lawnmower ? 1 : 0;

    public override void Initialize()
    {
        Attach();
        slot.locked = true;
        ShowPictures();
        OnCharged(0);
        bottle.Show();
        blade.Hide();
    }

    protected override void OnSessionStart() => Want(targetColor, activateCount, Constants.ChipType.Lawnmower);

    /// <summary>
    /// The cast keeps the fraction: 3 of 4 chips give 0.75, where whole numbers would give 0.
    /// </summary>
    protected override void OnCharged(int count) => bottle.GetLiquid().SetFilled((float)count / activateCount);

    protected override void OnArriving() => Play("CarBodyGlow");

    protected override void OnFull() => Run(DestroyLine());

    void ShowPictures()
    {
        // The left-facing pictures serve for the right too, turned over by the negative scale.
        if (direction == MoveDirection.Right) Transform.LocalScale = new Vector3(-1, 1, 1);
        bottle.SetDir(direction);
        PlaceShadowAndSmoke();
        if (ResourceManager.GetResource<LawnmowerResources>("Match3/LawnmowerResources") is not { } pictures) return;
        body.SetSprite(pictures.GetBody(direction, targetColor));
        diamond.SetSprite(pictures.GetDiamond(direction, targetColor));
        bodyGlow.SetSprite(pictures.GetBodyGlow(direction));
        windowGlow.SetSprite(pictures.GetWindowGlow(direction));
        diamondGlow.SetSprite(pictures.GetDiamondGlow(direction));
        bottle.GetGlass().SetSprite(pictures.GetGlass(direction, targetColor));
        bottle.GetLiquidBot().SetSprite(pictures.GetLiquidBot(direction));
    }

    /// <summary>The smoke comes out behind; a mower to the right is mirrored as a whole.</summary>
    void PlaceShadowAndSmoke()
    {
        if (direction is MoveDirection.Left or MoveDirection.Right) return;
        shadow.Sprite = shadowSprite;
        if (direction == MoveDirection.Down) shadow.Transform.LocalPosition += new Vector3(0, -0.05f, 0);
        Particle.Transform.LocalPosition = direction == MoveDirection.Down ? new Vector3(0.1f, 0.365f, 0) : new Vector3(-0.05f, -0.5f, 0);
    }

    Steps DestroyLine()
    {
        var session = SessionAssistant.main;
        using (session.processing.Take(this)) yield return Wait.Seconds(0.2f);
        // These two holds last to the end of the routine, so they cover the drive, the blast and
        // the leaving.
        using var animating = session.animate.Take(this);
        using var busy = session.matching.Take(this);
        bottle.Hide();
        blade.Show();
        Particle.SetActive(true);
        AudioAssistant.Shot(Sound);
        yield return Wait.Seconds(0.8f);
        AudioAssistant.Shot(Sound);
        // Starts at its own cell, so a mower with no cell ahead blasts where it stands.
        var last = slot;
        while (FieldAssistant.main.GetNextSlot(last, Way) is { } next)
        {
            last = next;
            body.spriteRenderer.SortLayer = Constants.PARTICLES_RENDER_LAYER;
            if (next.GetChip() is { } chip) Tell.Points(next.Transform.Position, chip.id, ChipPoints);
            // The exact comparison does come true, because Towards returns the target itself on
            // the last step.
            while (Transform.Position != next.Transform.Position)
            {
                Transform.Position = Towards(Transform.Position, next.Transform.Position, speed * Clock.Delta);
                yield return Wait.Frame;
            }

            Clear(next);
        }

        session.Pool.Show(Constants.BombCrushEffects[destroyExplosionRadius], Transform.Position);
        // Waits for the blast to end, since Leave destroys the object that runs this routine.
        yield return Run(new CrossExplosion(destroyExplosionRadius).Do(last));
        Tell.Goal(this, (int)Constants.ChipType.Lawnmower, Constants.LAWNMOWER_COLLECT);
        // The drive moves only the Transform; slot is still the home cell, and that is the one
        // opened here.
        Leave();
    }

    /// <summary>Takes off every layer; each hit is a step of its own.</summary>
    static void Clear(Slot cell)
    {
        // The number of layers is read once and bounds the loop even if a hit has no effect; the
        // cell is asked again each time because the block may be gone by then. A new EventCount
        // goes before each hit, as elements such as Shell ignore a second one in the same step.
        for (var left = cell.GetBlock()?.level ?? 0; left > 0; left--)
        {
            SessionAssistant.EventCount++;
            cell.GetBlock()?.ProcessExplodeIn();
        }

        for (var left = cell.GetLock()?.power ?? 0; left > 0; left--)
        {
            SessionAssistant.EventCount++;
            cell.GetLock()?.ProcessExplodeIn();
        }

        SessionAssistant.EventCount++;
        // Comes after the block and the lock have had their hits, and in a step of its own.
        if (cell.GetChip() is { } chip) chip.ActivatePowerupNow();
        for (var left = cell.GetGrass()?.level ?? 0; left > 0; left--)
        {
            SessionAssistant.EventCount++;
            cell.GetGrass()?.GrassCrush();
        }

        SessionAssistant.EventCount++;
        cell.ProcessExplode();
    }

    static Vector3 Towards(Vector3 from, Vector3 to, float step)
    {
        var way = to - from;
        // Never overshoots: 0.2 away with a step of 0.3 lands on the target. A distance of zero
        // ends here too, so Normalize doesn't get a zero vector.
        return way.Length() <= step ? to : from + Vector3.Normalize(way) * step;
    }
}
