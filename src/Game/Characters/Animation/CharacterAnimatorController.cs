using Brisvale.Game;

namespace CharacterSystem;

/// <summary>Tells a state machine how fast its owner walks and which gesture to play, and knows when that has ended.</summary>
public sealed class CharacterAnimatorController : Behaviour
{
    public const string BLOCK_MOVE_TAG = "BlockMove";
    public const string FORWARD = "forward";
    public const string Sit = "sit";

    const string Standing = "Stand";

    /// <summary>Seconds for a held gesture that was asked for as a trigger.</summary>
    const float HeldOnce = 2;

    // Set by the template.
    public bool moveCamera;
    public float cameraLerpValue = 3;
    public float forwardDampTime = 0.1f;

    MachinePlayer? _animator;
    MovementController? _movementAgent;

    /// <summary>Grows when all gestures are dropped: their timers no longer count then.</summary>
    int round;

    public bool isSetAnimationEnd { get; private set; }

    public bool isWaitEndAnimation { get; private set; }

    /// <summary>The last one that was started.</summary>
    public string currentAnimation { get; private set; } = "";

    /// <summary>That of its object, else the first one of the whole tree.</summary>
    public MachinePlayer? Animator => _animator == null ? _animator = FindMachine() : _animator;

    public MovementController? MovementAgent => _movementAgent;

    public bool IsCanMove() => Animator?.Current.Tag != BLOCK_MOVE_TAG;

    /// <summary>None when its machine has no such parameter.</summary>
    public ParameterKind? KindOf(string animName)
    {
        if (Animator is not { } machine) return null;
        for (var i = 0; i < machine.Parameters.Count; i++)
            if (machine.Parameters[i].Name == animName)
                return machine.Parameters[i].Kind;
        return null;
    }

    /// <param name="animName">A parameter of the machine.</param>
    /// <param name="animTime">Seconds for which a bool is held.</param>
    /// <param name="playCount">0 holds a bool; anything else fires a trigger, once.</param>
    /// <param name="reverse">Puppets only play forwards.</param>
    public void PlayAnimation(string animName, float animTime, int playCount, bool reverse)
    {
        (isSetAnimationEnd, isWaitEndAnimation) = (false, true);
        if (Animator is not { Ready: true } machine)
        {
            AnimationEnd();
            return;
        }

        if (KindOf(animName) is not { } kind)
        {
            GiveUp();
            return;
        }

        currentAnimation = animName;
        if (playCount == 0)
        {
            Hold(animName, animTime);
        }
        else if (kind == ParameterKind.Bool)
        {
            Log.Warning($"{Name}: \"{animName}\" is held, and as a trigger it would never end", this);
            Hold(animName, HeldOnce);
        }
        else
        {
            machine.Fire(animName);
        }
    }

    public void PlayBoolAnimation(string animName, bool isPlay)
    {
        if (KindOf(animName) is not null) Animator!.Set(animName, isPlay);
    }

    public void ResetAnimation(string animName)
    {
        if (KindOf(animName) is ParameterKind.Bool or ParameterKind.Trigger) Animator!.Set(animName, false);
    }

    public void ResetAnimations() => SetBoolFalse();

    /// <summary>Ends the last gesture, whichever timer asks for it.</summary>
    public void SetBoolFalse()
    {
        ResetAnimation(currentAnimation);
        AnimationEnd();
    }

    /// <summary>It gets up and puts away what it holds.</summary>
    public void EndGestures()
    {
        round++;
        ClearBools();
        AnimationEnd();
    }

    /// <summary>For one who is put somewhere else: he stands at once, and needn't get up before he can walk.</summary>
    public void CutGesture()
    {
        if (!IsCanMove()) Animator!.Play(Standing);
    }

    /// <summary>Lets go whoever waits for the end of a gesture. Clips and states call it.</summary>
    public void AnimationEnd()
    {
        if (isWaitEndAnimation) (isSetAnimationEnd, isWaitEndAnimation) = (true, false);
    }

    public void AnimatorActivate(bool enable)
    {
        Animator?.Enabled = enable;
        AnimationEnd();
    }

    /// <summary>Another puppet has taken over, which knows nothing of the state yet.</summary>
    public void ShowStateAgain()
    {
        if (Animator is { Current.Name: { Length: > 0 } state } machine) machine.Play(state);
    }

    protected override void OnCreate() => _movementAgent = Host.Get<MovementController>();

    protected override void OnTick()
    {
        if (_movementAgent != null) Animator?.Set(FORWARD, _movementAgent.GetCurrentSpeed(), forwardDampTime);
        if (moveCamera) CameraController.Instance?.MoveCameraByTargetPosition(Transform.Position, cameraLerpValue);
    }

    // A machine that is switched off forgets its state, and with it the end that somebody waits for.
    protected override void OnDisable() => AnimationEnd();

    MachinePlayer? FindMachine()
    {
        if (Host.Get<MachinePlayer>() is { } own) return own;
        var root = Transform;
        while (root.Parent is { } above && above != TownCast.Parent) root = above;
        return root.Host.Find<MachinePlayer>();
    }

    void Hold(string animName, float seconds)
    {
        ClearBools();
        Animator!.Set(animName, true);
        var started = round;
        InvokeHelper.Invoke(() =>
        {
            if (this != null && round == started) SetBoolFalse();
        }, seconds);
    }

    void ClearBools()
    {
        if (Animator is not { } machine) return;
        for (var i = 0; i < machine.Parameters.Count; i++)
            if (machine.Parameters[i].Kind == ParameterKind.Bool)
                machine.Set(machine.Parameters[i].Name, false);
    }

    /// <summary>Nobody waits for a gesture that it doesn't know, and it begins its day anew.</summary>
    void GiveUp()
    {
        AnimationEnd();
        if (_movementAgent == null || Host.Get<MainCharacterAI>() is not { } ai) return;
        _movementAgent.ForceStop();
        ai.Finish();
        ai.StartIdle();
    }
}
