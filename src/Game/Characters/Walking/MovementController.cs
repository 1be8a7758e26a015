namespace Brisvale.Game;

/// <summary>Walks its character along the waypoints of a zone, on the right of the way and with round corners.</summary>
public partial class MovementController : Behaviour
{
    /// <summary>A point on the way counts as reached from this near; the last one is reached exactly.</summary>
    const float Reach = 0.15f;

    // Set by the template.
    public WaypointPathfinder? pathfinder;
    public ExtraSpeedMovement extraSpeedMovement = new();

    /// <summary>Units a second at which its feet stay put; taken where a walk names no speed.</summary>
    public float pace = 1;

    /// <summary>It takes a destination that somebody else has, who then makes room.</summary>
    public bool ignoreLockedWaypoints;

    /// <summary>How far to the right of the way it walks.</summary>
    public float offset = 0.2f;

    /// <summary>Corners are cut once more often than this.</summary>
    public int smoothPathIterations = 1;

    readonly List<IWaypoint> path = new(64);
    WaypointData? reserved;

    /// <summary>It steps aside to there, to look on.</summary>
    IWaypoint? outlook;

    Vector3 relativeOffset;
    Vector3 lastPosition;
    int _agentDirection = -1;
    float _currentSpeed;
    bool _deleteAfter;
    string _lastTargetPointName = "";
    bool isMoving;

    /// <summary>The animation of the next waypoint has been started.</summary>
    bool animationTrigger;

    CharacterAnimatorController? animatorController;

    public event Action? OnCantFindPath;

    /// <summary>What is left of the walk; the first point is the one that it heads for.</summary>
    public List<IWaypoint> Path => path;

    public bool IsMoving => isMoving;

    /// <summary>It is on its way out of the town.</summary>
    public bool IsLeaving { get; private set; }

    /// <summary>A scene plays on its way, and it waits for the end.</summary>
    public bool IsLookingOn { get; private set; }

    /// <summary>Those who come by walk around it.</summary>
    public bool IsInTheWay => (!isMoving || IsLookingOn) && IsOnFoot;

    /// <summary>Where others see it stand, or soon will; none for one who only comes by.</summary>
    public Vector3? Stand => outlook?.position ?? (IsInTheWay ? Transform.Position : null);

    public virtual bool IsOnFoot => true;

    /// <summary>Where it stands, or is going to.</summary>
    public Vector3 Spot => isMoving ? lastPosition : Transform.Position;

    public BaseCharacter? baseCharacter => Host.Get<BaseCharacter>();

    /// <param name="target">The walk ends at the waypoint nearest to it.</param>
    /// <param name="speed">Units a second; 0 is its own pace.</param>
    /// <param name="directionAfter">Where it looks in the end.</param>
    /// <param name="deleteObj">It goes when it arrives, and at once when there is no way.</param>
    public void MoveToTarget(Vector3 target, float speed, int directionAfter, bool deleteObj)
    {
        (_currentSpeed, _agentDirection, _deleteAfter, IsLeaving) = (speed > 0 ? speed : pace, directionAfter, deleteObj, deleteObj);
        FindPath(Transform.Position, target);
    }

    public void MoveToTarget(string target, float speed, int directionAfter, bool deleteObj)
    {
        _lastTargetPointName = target;
        if (pathfinder.OrNull()?.Named(target) is { } point) MoveToTarget(point.position, speed, directionAfter, deleteObj);
        else Log.Error($"Not found point {target}", this);
    }

    public string GetLastTargetPointName() => _lastTargetPointName;

    public void SetIgnoreWaypoints(bool value) => ignoreLockedWaypoints = value;

    public void FindPath(Vector3 startPosition, Vector3 endPosition)
    {
        ResetMovement();
        Release();
        // Who leaves needs no spot of his own.
        var takesAny = ignoreLockedWaypoints || _deleteAfter;
        if (pathfinder == null || pathfinder.FindClosestNode(endPosition) is not { } end || !takesAny && !Crowd.IsFree(end.position, this))
        {
            SetList(successful: false);
            return;
        }

        var found = pathfinder.TryFindPath(startPosition, endPosition, path, takesAny);
        if (found && !takesAny) reserved = end;
        SetList(found);
        if (found && ignoreLockedWaypoints && !IsLeaving) Crowd.MakeRoom(this);
    }

    /// <summary>Ends a walk where it is.</summary>
    public void Stop()
    {
        if (isMoving) ForceStop();
    }

    public void ForceStop()
    {
        ResetMovement();
        Release();
        AgentStop();
    }

    /// <summary>Forgets the path; the walk ends in the next frame.</summary>
    public void ResetMovement()
    {
        path.Clear();
        outlook = null;
    }

    /// <summary>It stands there at once, and whoever idled there makes room.</summary>
    public void PlaceAt(Vector3 position, int direction)
    {
        _agentDirection = -1;
        ForceStop();
        baseCharacter?.SetPosition(position);
        SetDirectionImmediate(direction);
        Crowd.MakeRoom(this);
    }

    /// <summary>Nobody sees it: one who was leaving is gone, and the others go on with their day elsewhere.</summary>
    public void GoElsewhere()
    {
        if (IsLeaving)
        {
            RemoveCharacter();
            return;
        }

        baseCharacter?.CharacterAI?.BreakStage();
        if (animatorController != null)
        {
            animatorController.CutGesture();
            animatorController.EndGestures();
        }

        PlaceAt(Crowd.FindElsewhere(this) ?? Transform.Position, -1);
    }

    /// <summary>What its legs show.</summary>
    public float GetCurrentSpeed() => isMoving && !animationTrigger && !IsLookingOn ? _currentSpeed : 0;

    /// <summary>Takes this very object out of the town, never a newer one of its name.</summary>
    public void RemoveCharacter()
    {
        if (baseCharacter is { } character && GameController.HasInstance) GameController.Instance!.RemoveCharacter(character);
        Destroy(Host);
    }

    /// <summary>A request was answered.</summary>
    protected virtual void SetList(bool successful)
    {
        if (path.Count == 0 && (successful || _deleteAfter)) AgentStop();
        if (!successful) OnCantFindPath?.Invoke();
        if (path.Count == 0) return;

        (isMoving, animationTrigger) = (true, false);
        // Who sits or sleeps would never get there.
        if (animatorController != null) animatorController.EndGestures();
        MakePathSmooth();
        CalculateOffset();
        lastPosition = path[^1].position;
    }

    protected virtual void MakePathSmooth()
    {
        for (var pass = 0; pass <= smoothPathIterations; pass++)
        {
            for (var i = 0; i < path.Count - 1; i += 2)
            {
                if (HasAnimation(path[i + 1])) continue;
                var (from, to) = (path[i].position, path[i + 1].position);
                path[i] = new Waypoint(Vector3.Lerp(from, to, 0.25f));
                path.Insert(i + 1, new Waypoint(Vector3.Lerp(from, to, 0.75f)));
            }
        }
    }

    /// <summary>One frame of the walk.</summary>
    protected virtual void MoveMethod()
    {
        isMoving = true;
        var (point, after) = (path[0], path[Math.Min(1, path.Count - 1)]);
        var (here, target, next) = (Transform.Position, point.position, after.position);
        if (HasAnimation(after)) next.Y = target.Y;
        if (HasAnimation(point))
        {
            Animate((WaypointData)point);
            return;
        }

        if (path.Count > 1) (target, next) = (target + relativeOffset, next + relativeOffset);
        LookAhead(here, target, next);
        if (animatorController == null || animatorController.IsCanMove()) StepTowards(here, target);
        if (path.Count > 1 ? Vector3.Distance(here, target) >= Reach : !Num.Same(here, target)) return;
        CalculateOffset();
        path.RemoveAt(0);
    }

    protected override void OnCreate()
    {
        animatorController = Host.Get<CharacterAnimatorController>();
        Crowd.Join(this);
    }

    protected override void OnTick()
    {
        Turn();
        LookOn();
        if (IsLookingOn) return;
        if (path.Count > 0) MoveMethod();
        else if (isMoving) AgentStop();
    }

    protected override void OnDestroy()
    {
        Release();
        Crowd.Leave(this);
    }

    /// <summary>While a scene plays on its way. Who would hide somebody, or be hidden, steps aside, and stays there until the end.</summary>
    void LookOn()
    {
        if (ActionManager.Ground is null) outlook = null;
        if (outlook is not null)
        {
            var hasArrived = path.Count > 0 && path[0] != outlook;
            if (hasArrived && !IsLookingOn) SetDirection(DirectionTowards(Transform.Position, path[^1].position));
            IsLookingOn = hasArrived;
            return;
        }

        var wasLookingOn = IsLookingOn;
        IsLookingOn = IsOnFoot && path.Count > 0 && Crowd.MustWait(this, path[0].position);
        if (!IsLookingOn || wasLookingOn || Crowd.FindOutlook(this) is not { } place) return;
        path.Insert(0, outlook = new Waypoint(place));
        (relativeOffset, IsLookingOn) = (Vector3.Zero, false);
    }

    static bool HasAnimation(IWaypoint point) => point is WaypointData { inAnimation.Length: > 0 };

    void StepTowards(Vector3 here, Vector3 target)
    {
        extraSpeedMovement.Update();
        var (step, distance) = (extraSpeedMovement.GetSpeed(_currentSpeed) * Clock.Delta, Vector3.Distance(here, target));
        Transform.Position = distance <= step ? target : Vector3.Lerp(here, target, step / distance);
    }

    void Animate(WaypointData point)
    {
        _isRotate = false;
        if (animatorController != null && animatorController.isWaitEndAnimation) return;
        if (animationTrigger || animatorController == null)
        {
            animationTrigger = false;
            path.RemoveAt(0);
            return;
        }

        animationTrigger = true;
        animatorController.PlayAnimation(point.inAnimation, point.playTime, (int)point.animationPlayType, reverse: false);
    }

    void CalculateOffset()
    {
        var right = path.Count < 2 ? Vector3.Zero : Vector3.Cross(path[0].position - path[1].position, Vector3.UnitY);
        right = Num.Same(right, Vector3.Zero) ? Vector3.Zero : Vector3.Normalize(right);
        relativeOffset = right * offset;
        if (path.Count > 1 && IsOnFoot) relativeOffset += Crowd.Detour(this, path[1].position + relativeOffset, right);
    }

    void AgentStop()
    {
        (isMoving, _currentSpeed, animationTrigger) = (false, 0, false);
        if (!_deleteAfter)
        {
            SetDirection(_agentDirection);
            return;
        }

        _deleteAfter = false;
        InvokeHelper.Invoke(RemoveIfStillThere, Wait.EndOfFrame);
    }

    void RemoveIfStillThere()
    {
        if (this != null) RemoveCharacter();
    }

    void Release()
    {
        reserved?.locked = false;
        reserved = null;
    }
}
