using Brisvale.Game;

namespace Match3Engine;

/// <summary>A rocket of a firework on its way to the cell that it hits.</summary>
public sealed class RocketFlyAnimation : FlyAnimation
{
    const float BurstTime = 0.3f;

    // Set by the template.

    /// <summary>World units per second.</summary>
    public float FlySpeed = 10;

    public Curve FlyCurveX;
    public Curve FlyCurveY;

    /// <summary>The burst at the end; its object is inactive until then.</summary>
    public Particles ExplosionParticle;

    public SpriteView rocketBodySr;
    public SpriteView? rocketLeadSr;

    // By colour.
    public Sprite[] rocketBodys = [];
    public Sprite[] rocketLeads = [];

    /// <summary>Hidden on arrival.</summary>
    public SceneObject body;

    public SceneObject lead;

    internal int rocketColorId;

    /// <summary>Shows the colour of its firework.</summary>
    public void Initialize()
    {
        if (rocketColorId < rocketBodys.Length) rocketBodySr.Sprite = rocketBodys[rocketColorId];
        if (rocketLeadSr != null && rocketColorId < rocketLeads.Length) rocketLeadSr.Sprite = rocketLeads[rocketColorId];
    }

    /// <summary>Tells the seconds until the cell is hit, a moment after the arrival.</summary>
    public override float FlyTo(Vector3 pos, Vector3 scale, float timeScale)
    {
        var seconds = Rand.Between(0.95f, 1) * Vector3.Distance(Transform.Position, pos) / FlySpeed;
        var flight = new Sequence()
            .Then(Tween.MoveX(Transform, pos.X, seconds).Eased(FlyCurveX))
            .With(Tween.MoveY(Transform, pos.Y, seconds).Eased(FlyCurveY))
            .With(Tween.Punch(Transform, new Vector3(0.5f), seconds, 1, 0.2f).Eased(Ease.Linear))
            .With(Tween.Turn(Transform, 90, 0.1f).Eased(Ease.Linear));
        InvokeHelper.Invoke(Explode, flight.Length - BurstTime);
        InvokeHelper.Invoke(HideBody, flight.Length);
        return flight.Length + BurstTime;
    }

    void Explode()
    {
        if (this == null) return;
        ExplosionParticle.Host.SetActive(true);
        Tween.Tint(rocketBodySr, Rgba.White.WithAlpha(0), 0.5f);
        Destroy(Host, ExplosionParticle.Duration + ExplosionParticle.Life);
    }

    void HideBody()
    {
        if (this == null) return;
        body.SetActive(false);
        lead.SetActive(false);
    }
}
