using Brisvale.Game;
using Match3Engine.Builder.Resource;
using Match3Engine.Extension;

namespace Match3Engine;

/// <summary>A dragon rocket on its way: first ahead, then in a curve to its target.</summary>
public sealed class DragonRocketFly : FlyAnimation
{
    const float Steep = 60;

    // Set by the template.

    /// <summary>World units per second, as long as the flight keeps to its shortest and longest time.</summary>
    [Authored] float _flySpeed = 10;

    [Authored] float _durationTresholdMin = 1;
    [Authored] float _durationTresholdMax = 3;

    /// <summary>Points along the curve.</summary>
    [Authored] int _waypointCount = 10;

    [Authored] SpriteView _bodyRenderer;
    [Authored] Particles _fireParticles;
    [Authored] Particles _smokeParticles;
    [Authored] ClipPlayer? _animationController;

    // Handles of the curve.
    public Transform forwardPoint;
    public Transform upPoint;
    public Transform downPoint;

    public Particles Fire => _fireParticles;

    public Particles Smoke => _smokeParticles;

    /// <summary>Which way the turn from one direction to the other leads about the x axis; 1 for none.</summary>
    public static int Sign(Vector3 from, Vector3 to) => GetRotationDirection(Vector3.Cross(from, to).X);

    public static int GetRotationDirection(float x) => x < 0 ? -1 : 1;

    public void Initialize(int color) =>
        _bodyRenderer.Sprite = ResourceManager.GetResource<DragonRocketResource>(Constants.PATH_TO_DRAGON_ROCKET_FLY_BUILD_SETTINGS)!.GetSpriteByID(color);

    public override float FlyTo(Vector3 targetPosition, Vector3 scale, float timeScale)
    {
        var delay = AnimationExtension.PlayAnimation(_animationController, Constants.DRAGON_ROCKET_ACTIVATE_ANIM, false);
        _fireParticles.Play();
        _smokeParticles.Play();

        var start = Transform.Position;
        var points = new Vector3[_waypointCount];
        SimpleBezierPath.GetPath(start, forwardPoint.Position, HandleFor(targetPosition - start).Position, targetPosition, ref points);
        var seconds = Num.Clamp(Vector3.Distance(start, targetPosition) / _flySpeed, _durationTresholdMin, _durationTresholdMax);
        var flight = new Sequence()
            .Gap(delay)
            .Then(() => AudioAssistant.Shot(Constants.DRAGON_ROCKET_FLY_SOUND))
            .Then(Tween.Path(Transform, points, seconds, look: 0.1f).Eased(Ease.InQuad));
        flight.OnDone(Hide);
        return flight.Length;
    }

    public void Show() => _bodyRenderer.Enabled = true;

    public void Hide()
    {
        _bodyRenderer.Enabled = false;
        _fireParticles.Stop();
    }

    /// <summary>By the angle between where it looks and where it has to go.</summary>
    Transform HandleFor(Vector3 way)
    {
        var ahead = Vector3.Transform(Vector3.UnitX, Transform.Rotation);
        var angle = MathF.Atan2(ahead.X * way.Y - ahead.Y * way.X, ahead.X * way.X + ahead.Y * way.Y) * 180 / MathF.PI;
        return angle > Steep ? upPoint : angle < -Steep ? downPoint : forwardPoint;
    }
}
