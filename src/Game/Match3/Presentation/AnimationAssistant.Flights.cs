namespace Match3Engine;

/// <summary>
/// Flights to the goals and across the board. Each tells its seconds, and its caller waits for them before the piece
/// counts. So their times are drawn by the rules of the game.
/// </summary>
public sealed partial class AnimationAssistant
{
    const string ArrivalEffect = "Starlight_yellow";

    // Set by the scene. Different curves for x and y make an arc.
    public Curve? collectChipFlyToCurveX;
    public Curve? collectChipFlyToCurveY;
    public Curve? collectChipFlyToScaleCurve;
    public Curve? collectChipFlyCurve;
    public Curve? boxChipFlyToCurveX;
    public Curve? boxChipFlyToCurveY;
    public Curve? rainbowXFlyCurve;
    public Curve? rainbowYFlyCurve;

    /// <summary>Eases the show of two rainbows.</summary>
    public Curve? rainbowMatchCurve;

    /// <summary>The size at which a chip reaches its goal.</summary>
    public float finishScale = 0.8f;

    /// <summary>A chip to its counter on the goal panel.</summary>
    /// <param name="chip">What flies.</param>
    /// <param name="pos">Where to, in the world.</param>
    /// <param name="punchVec">A small jump before the flight.</param>
    /// <param name="upScale">Its size after the jump.</param>
    /// <param name="hiddenTask">Without effect.</param>
    public float CollectChipFlyTo(Transform chip, Vector3 pos, Vector3 punchVec, float upScale, bool hiddenTask = false)
    {
        var time = Rand.Between(0.8f, 1.2f) * Vector3.Distance(chip.Position, pos) / 10;
        var flight = Jump(chip, punchVec, upScale, 0.1f);
        Fly(flight, chip, pos, time, collectChipFlyToCurveX, collectChipFlyToCurveY);
        flight.With(Tween.Scale(chip, finishScale, time).Eased(collectChipFlyToScaleCurve));
        flight.Then(Tween.Scale(chip, 1.2f, 0.2f));
        flight.Then(Tween.Scale(chip, 1, 0.1f));
        Fade(flight, chip, 0.1f);
        Run(PlayParticles(time + 0.1f, pos));
        return flight.Length;
    }

    /// <summary>A piece of gold, a diamond or a fragment to its counter.</summary>
    public float CollectNuggetFlyTo(Transform chip, Vector3 pos, Vector3 punchVec, float upScale, float endScale)
    {
        var time = Rand.Between(0.8f, 1) * Vector3.Distance(chip.Position, pos) / 10;
        var flight = Jump(chip, punchVec, upScale, 0.1f);
        Fly(flight, chip, pos, time, collectChipFlyToCurveX, collectChipFlyToCurveY);
        flight.With(Tween.Scale(chip, endScale, time).Eased(collectChipFlyToScaleCurve));
        flight.Then(Tween.Scale(chip, endScale, 0.4f));
        Fade(flight, chip, 0.4f);
        Run(PlayParticles(time + 0.1f, pos));
        return flight.Length;
    }

    public float CollectHiddenFragFlyTo(Transform chip, Vector3 pos, Vector3 punchVec, float upScale, float endScale) =>
        CollectNuggetFlyTo(chip, pos, punchVec, upScale, endScale);

    /// <summary>Over the neck of a colour bottle, and down into it.</summary>
    public float CollectChipFlyToColorBottle(Transform chip, Vector3 pos, Vector3 punchVec, float LidTopScale)
    {
        var above = pos + new Vector3(0, 0.6f, 0);
        var time = Rand.Between(1.2f, 1.6f) * Vector3.Distance(chip.Position, above) / 10;
        var flight = Jump(chip, punchVec, 1, 0.1f);
        Fly(flight, chip, above, time, collectChipFlyToCurveX, collectChipFlyToCurveY);
        flight.With(Tween.Scale(chip, 1, time).Eased(collectChipFlyToScaleCurve));
        flight.Then(Tween.Scale(chip, LidTopScale, 0.4f).Eased(Ease.OutCirc));
        flight.Then(Tween.Move(chip, pos, 0.4f).Eased(Ease.OutCirc));
        if (chip.Host.Find<SpriteView>() is { } picture) Run(changeChipToBottleLayer(time + 0.3f, picture));
        Run(PlayParticles(time + 1, pos));
        return flight.Length;
    }

    /// <summary>Pauses, rises, then flies at an even pace.</summary>
    /// <param name="elem">What flies.</param>
    /// <param name="pos">Where to, in the world.</param>
    /// <param name="punchVec">Where it rises to.</param>
    /// <param name="rotate">Its turn in degrees while it rises; 0 leaves it.</param>
    /// <param name="startScale">Its size from now on; 0 leaves it.</param>
    /// <param name="upScale">Its size when it has risen.</param>
    /// <param name="endScale">Its size at the end.</param>
    /// <param name="fade">Whether it vanishes there.</param>
    /// <param name="speed">Units a second.</param>
    public float CollectElemFlyTo(
        Transform elem, Vector3 pos, Vector3 punchVec, float rotate, float startScale, float upScale, float endScale, bool fade, float speed)
    {
        var time = Vector3.Distance(elem.Position, pos) / speed;
        if (startScale != 0) elem.LocalScale = new Vector3(startScale);
        var flight = new Sequence().Gap(0.1f);
        Jump(flight, elem, punchVec, upScale, 0.4f);
        if (rotate != 0) flight.With(Tween.Turn(elem, rotate, 0.4f).Eased(Ease.OutCirc));
        Fly(flight, elem, pos, time, collectChipFlyCurve, collectChipFlyCurve);
        flight.With(Tween.Scale(elem, endScale, time).Eased(Ease.Linear));
        flight.Then(Tween.Scale(elem, endScale, 0.1f).Eased(Ease.Linear));
        if (fade) Fade(flight, elem, 0.1f);
        return flight.Length;
    }

    public float CollectCoinFlyTo(Transform chip, Vector3 pos, Vector3 punchVec, float speed) =>
        CollectElemFlyTo(chip, pos, punchVec, 0, 0.2f, 0.5f, 0.9f, true, speed);

    /// <summary>What a box or a flowerbed throws onto the board.</summary>
    public float CollectElemFlyTo(Transform elem, Vector3 pos, Vector3 punchVec, float rotate, float endScale, bool fade, float speed)
    {
        var from = elem.Position;
        var time = Vector3.Distance(from, pos) / speed;
        var flight = new Sequence();
        if (rotate != 0) flight.Then(Tween.Turn(elem, rotate, 0.4f).Eased(Ease.OutCirc));

        // The arc lies across the longer way.
        var isWide = MathF.Abs(MathF.Abs(from.X) - MathF.Abs(pos.X)) > MathF.Abs(MathF.Abs(from.Y) - MathF.Abs(pos.Y));
        if (isWide) Fly(flight, elem, pos, time, boxChipFlyToCurveY, boxChipFlyToCurveX);
        else Fly(flight, elem, pos, time, boxChipFlyToCurveX, boxChipFlyToCurveY);
        if (elem.Child(0) is { } picture) flight.With(Tween.Scale(picture, endScale, time / 2).Eased(Ease.Linear));
        flight.Then(Tween.Scale(elem, endScale, 0.1f).Eased(Ease.Linear));
        if (fade) Fade(flight, elem, 0.1f);
        return flight.Length;
    }

    /// <summary>The rainbow from the full bottle to its cell. Only the first two values count.</summary>
    public float NewRainbowFlyTo(
        Transform elem, Vector3 pos, Vector3 punchVec, float punchDuration, float startScale, float upScale, float endScale, float flySpeed)
    {
        var flight = new Sequence();
        Fly(flight, elem, pos, 1, rainbowXFlyCurve, rainbowYFlyCurve);
        if (elem.Child(0) is { } picture) flight.With(Tween.Turn(picture, -1440, 1).Eased(Ease.Linear));
        if (elem.Child(2) is { } glow) glow.Host.SetActive(true);
        return flight.Length;
    }

    public float FinishCoinFlyTo(Transform coin, Vector3 pos, float duration, float endScale)
    {
        var flight = new Sequence();
        Fly(flight, coin, pos, duration, null, null);
        return flight.With(Tween.Scale(coin, endScale, duration)).Length;
    }

    public float TestFlyTo(Transform coin, Vector3 pos, float duration, float endScale) => FinishCoinFlyTo(coin, pos, duration, endScale);

    /// <summary>The hop of a stone golem.</summary>
    public float JumpToLeftSlot(Transform chip, Vector3 posTo)
    {
        var flight = new Sequence().Then(Tween.Move(chip, chip.Position + new Vector3(-0.85f, 1.5f, 0), 0.3f).Eased(Ease.Linear));
        return flight.Then(Tween.MoveX(chip, posTo.X, 0.1f).Eased(Ease.OutSine)).With(Tween.MoveY(chip, posTo.Y, 0.1f).Eased(Ease.OutSine)).Length;
    }

    static Sequence Jump(Transform x, Vector3 by, float scale, float time) => Jump(new Sequence(), x, by, scale, time);

    static Sequence Jump(Sequence flight, Transform x, Vector3 by, float scale, float time) => flight
        .Then(Tween.Move(x, x.Position + by, time).Eased(Ease.OutCirc))
        .With(Tween.Scale(x, scale, time).Eased(Ease.OutCirc));

    static void Fly(Sequence flight, Transform x, Vector3 to, float time, Curve? curveX, Curve? curveY) => flight
        .Then(Tween.MoveX(x, to.X, time).Eased(curveX))
        .With(Tween.MoveY(x, to.Y, time).Eased(curveY));

    /// <summary>Together with the step before; what has no picture just flies.</summary>
    static void Fade(Sequence flight, Transform x, float time)
    {
        if (x.Host.Find<SpriteView>() is { } picture) flight.With(Tween.Tint(picture, Rgba.White.WithAlpha(0), time).Eased(Ease.Linear));
    }

    static Steps PlayParticles(float _particleDely, Vector3 pos)
    {
        yield return Wait.Seconds(_particleDely);
        SessionAssistant.main.Pool.Show(ArrivalEffect, pos);
    }

    /// <summary>Behind the glass of the bottle.</summary>
    static Steps changeChipToBottleLayer(float _delay, SpriteView component)
    {
        yield return Wait.Seconds(_delay);
        if (component == null) yield break;
        component.SortLayer = "Default";
        component.Order = 51;
    }
}
