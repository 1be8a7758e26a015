using Brisvale.Game;

namespace Match3Engine;

/// <summary>Plays the animations and the jump of a stone golem outside a level.</summary>
public sealed class chipAniDebug : Behaviour
{
    const int Breathe = 1, TurnFace1 = 2, TurnFace2 = 3, JumpStart = 4, JumpProcess = 5, JumpEnd = 6;
    const int Broken1 = 8, Broken2 = 9, Broken3 = 10;

    /// <summary>By their numbers, from 1.</summary>
    static readonly string[] Animations =
    [
        "Waiting-Breathe", "Waiting-Turn face1", "Waiting-Turn face2", "Jump-start", "Jump-process", "Jump-end", "Jump-X",
        "broken1-0", "broken2-1", "broken3-2",
    ];

    // Set by the scene.
    public Puppet ChipSkeleton;

    /// <summary>The hits that it still takes, 1 to 3.</summary>
    public int level = 3;

    /// <summary>The first one jumps to the second.</summary>
    public Transform transA, transB;

    /// <summary>Where it goes back to.</summary>
    public Transform parentTrans;

    /// <summary>Seconds of the lift, and of the flight after it.</summary>
    public float duration2 = 0.3f, duration3 = 0.1f;

    /// <summary>The way of the lift.</summary>
    public Vector3 punchVec = new(-0.85f, 1, 0);

    public Curve golemJumpToLeftCurveX, golemJumpToLeftCurveY;

    public void SetSkeletonSkin(int level)
    {
        this.level = level is 1 or 2 ? level : 3;
        ChipSkeleton.SetSkin($"Stone statue{this.level}");
    }

    /// <summary>For a number that has none, it breathes once.</summary>
    public void PlaySkeletonAnim(int aniType)
    {
        var step = new SkeletonAnimData
        {
            animName = Animations[aniType >= 1 && aniType <= Animations.Length ? aniType - 1 : 0],
            loop = aniType == Breathe,
            callback = aniType switch { TurnFace1 or TurnFace2 => () => PlaySkeletonAnim(Breathe), JumpEnd => StopAnim, _ => null },
        };
        Log.Info($"Animation {aniType}: {step.animName}");
        UtilityTools.ShowSkeletonAnimationWithIndex(ChipSkeleton, [step]);
    }

    /// <summary>It breathes or looks around.</summary>
    public void StopAnim() => PlaySkeletonAnim(Rand.Looks.Int(Breathe, TurnFace1 + 1));

    public void PlayBrokenAni() => PlaySkeletonAnim(level switch { 3 => Broken3, 2 => Broken2, _ => Broken1 });

    /// <summary>It breaks, and is one level lower; after the last it is whole again.</summary>
    public void OnClickHitButton()
    {
        PlayBrokenAni();
        level--;
        Run(WaitBeforeChangeSkeletonSkin());
    }

    /// <summary>The skin of its level comes once the animation has begun.</summary>
    public Steps WaitBeforeChangeSkeletonSkin()
    {
        yield return Wait.Seconds(0.0167f);
        SetSkeletonSkin(level);
    }

    public void OnClickTestButton() => Run(JumpToLeft());

    public void OnClickResetButton()
    {
        Transform.SetParent(parentTrans, keepWorld: false);
        Transform.LocalPosition = Vector3.Zero;
    }

    /// <summary>Gives the seconds that the jump takes.</summary>
    public float JumpToLeftSlot(Transform chip, Vector3 posTo) => new Sequence()
        .Then(Tween.Move(chip, chip.Position + punchVec, duration2).Eased(Ease.Linear))
        .Then(Tween.MoveX(chip, posTo.X, duration3).Eased(golemJumpToLeftCurveX))
        .With(Tween.MoveY(chip, posTo.Y, duration3).Eased(golemJumpToLeftCurveY))
        .Length;

    protected override void OnFirstFrame()
    {
        SetSkeletonSkin(level);
        PlaySkeletonAnim(Breathe);
    }

    Steps JumpToLeft()
    {
        PlaySkeletonAnim(JumpStart);
        var target = transB.Position;
        yield return Wait.Seconds(0.25f);
        PlaySkeletonAnim(JumpProcess);
        JumpToLeftSlot(transA, target);
        yield return Wait.Seconds(0.2f);
        PlaySkeletonAnim(JumpEnd);
    }
}
