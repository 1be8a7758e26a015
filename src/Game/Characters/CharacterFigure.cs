namespace Brisvale.Game;

/// <summary>
/// Shows a character that turns freely as a flat puppet: upright before the camera, mirrored for the left, from the back when
/// it faces away. It fades where it comes and goes, and sits or flies above the ground.
/// </summary>
public sealed class CharacterFigure : Behaviour
{
    const float FadeTime = 0.22f;

    const string Back = "back";

    /// <summary>How clearly it has to face a side before the picture flips; else it would flicker on a way along an axis.</summary>
    const float Clearly = 0.25f;

    /// <summary>Units a second that it rises or sinks.</summary>
    const float Climb = 1.2f;

    /// <summary>Units before its exit at which one who leaves begins to fade.</summary>
    const float LastStep = 0.45f;

    // Set by the template.
    public MachinePlayer machine;
    public MovementController movement;

    /// <summary>Keeps the camera's angles.</summary>
    public Transform upright;

    /// <summary>Below it, with the puppets.</summary>
    public Transform art;

    public CharacterShadow? shadow;

    /// <summary>How high it flutters on its way.</summary>
    public float flightHeight;

    readonly List<Puppet> puppets = [];
    Quaternion shownRotation;
    float alpha;
    float height;
    float seat;
    bool showsBack;
    bool isSlippingAway;

    public bool IsInView => puppets.Exists(static x => x.WasVisible);

    /// <summary>It sits on something, from which it gets down when it walks.</summary>
    bool IsSeated => seat > 0;

    /// <summary>It fades, and is somewhere else then.</summary>
    public void SlipAway() => isSlippingAway = true;

    /// <summary>It was put somewhere else, and appears there softly.</summary>
    public void OnPlaced(Vector3 before)
    {
        isSlippingAway = false;
        var here = Transform.Position;
        seat = movement.pathfinder.OrNull()?.FindClosestNode(here) is { } point && Vector3.Distance(point.position, here) < 0.01f ? point.seat : 0;
        if (IsSeated) Host.Get<CharacterAnimatorController>()?.PlayBoolAnimation(CharacterAnimatorController.Sit, isPlay: true);
        Show(Vector3.Distance(before, here) < Crowd.Elbowroom ? alpha : 0, seat);
    }

    protected override void OnCreate() => art.Host.FindAll(puppets, inactive: true);

    protected override void OnLateTick()
    {
        if (Transform.LocalRotation != shownRotation) Face();
        if (IsSeated && movement.IsMoving && machine.Current.Tag.Length == 0) seat = 0;
        var gone = isSlippingAway || movement.IsLeaving && IsAtExit();
        var newAlpha = Num.Towards(alpha, gone ? 0 : 1, Clock.Delta / FadeTime);
        var isOnItsWay = movement.IsMoving && !movement.IsLookingOn;
        var newHeight = Num.Towards(height, isOnItsWay ? Math.Max(flightHeight, seat) : seat, Clock.Delta * Climb);
        if (newAlpha != alpha || newHeight != height) Show(newAlpha, newHeight);
        if (isSlippingAway && alpha == 0) movement.GoElsewhere();
    }

    bool IsAtExit() => Vector3.Distance(Transform.Position, movement.Spot) < LastStep;

    void Face()
    {
        shownRotation = Transform.LocalRotation;
        upright.Angles = TownSpace.Upright;
        var ahead = Vector3.Transform(Vector3.UnitZ, shownRotation);
        if (Math.Abs(ahead.X) > Clearly) art.LocalScale = art.LocalScale with { X = MathF.CopySign(art.LocalScale.X, ahead.X) };
        showsBack = ahead.Z > (showsBack ? Clearly : 2 * Clearly);
        machine.Set(Back, showsBack ? 1 : 0);
    }

    void Show(float newAlpha, float newHeight)
    {
        (alpha, height) = (newAlpha, newHeight);
        foreach (var puppet in puppets) puppet.Color = Rgba.White.WithAlpha(alpha);
        // Within the picture's plane, so that it still sorts by its ground point.
        art.LocalPosition = new Vector3(0, height * MathF.Cos(float.DegreesToRadians(TownSpace.Upright.X)), 0);
        shadow.OrNull()?.Enabled = alpha > 0.5f && !IsSeated;
    }
}
