namespace Match3Engine;

/// <summary>The clips that go with a chip's way, and with a hint.</summary>
public partial class Chip
{
    static readonly string[] Wants = ["ChipWantUp", "ChipWantDown", "ChipWantLeft", "ChipWantRight"];

    /// <summary>Used again by each chip that comes in.</summary>
    static readonly List<SpriteView> pictures = [];

    /// <summary>Once for each fall.</summary>
    bool playFallAni = true;

    /// <summary>It was just made, and is still on its way onto the board.</summary>
    bool comesIn;

    Action? stopFlashing;

    /// <summary>A conveyor carries it.</summary>
    bool IsCarried => parentSlot != null && parentSlot.slot.GetTransporter() != null;

    /// <summary>Shows the player this chip, and where it could go; until the next step of the board.</summary>
    /// <param name="eventCount">Not asked.</param>
    /// <param name="want">Where it wants to go.</param>
    public void Flashing(int eventCount, SessionAssistant.WantTo want)
    {
        if (animController != null)
        {
            var name = want == SessionAssistant.WantTo.Null ? Constants.FLASHING_ANIM : Wants[(int)want - 1];
            if (animController[name] is { } clip) clip.Speed = 1;
            animController.Play(name);
        }

        if (stopFlashing is not null) return;
        stopFlashing = StopFlashing;
        SessionAssistant.OnEventCountWasChanged += stopFlashing;
    }

    public void StopFlashing()
    {
        ForgetHint();
        if (animController == null) return;
        Rewind(Constants.FLASHING_ANIM);
        foreach (var name in Wants) Rewind(name);
    }

    /// <summary>Ends with that clip; without one, a frame later.</summary>
    internal ClipRun PlayDestroyClip() =>
        animations == null || animController == null ? default : animController.Play(animations._destroyAnimName);

    /// <summary>Until it lands, only what has passed the edge of the board shows.</summary>
    internal void ComeInBelow(float edge)
    {
        comesIn = edge < float.PositiveInfinity;
        pictures.Clear();
        Host.FindAll(pictures, inactive: true);
        foreach (var picture in pictures) picture.Ceiling = edge;
    }

    void ForgetHint()
    {
        if (stopFlashing is null) return;
        SessionAssistant.OnEventCountWasChanged -= stopFlashing;
        stopFlashing = null;
    }

    /// <summary>Shows the clip's first picture again, then stops it.</summary>
    void Rewind(string name)
    {
        if (animController![name] is not { Playing: true } clip) return;
        clip.Time = 0;
        clip.Speed = 0;
        Run(StopNextFrame(name));
    }

    Steps StopNextFrame(string name)
    {
        yield return Wait.Frame;
        if (animController != null) animController.Stop(name);
    }

    void PlayTravel(bool moved)
    {
        if (animations == null || childAnimController == null || !App.Current.Watched) return;
        if (IsCarried)
        {
            animations.PlayIdleAnimation(childAnimController, queued: !animations.IsPlayFallAnimation(childAnimController));
        }
        else if (!moved)
        {
            playFallAni = true;
        }
        else if (playFallAni)
        {
            playFallAni = false;
            animations.PlayFallAnimation(childAnimController, queued: !animations.IsPlayIdleAnimation(childAnimController));
        }
    }

    void PlayLanding()
    {
        if (comesIn) ComeInBelow(float.PositiveInfinity);
        if (IsCarried || !App.Current.Watched) return;
        if (SessionAssistant.main.matching > 0) AudioAssistant.Shot(Constants.CHIP_HIT_SOUND);
        if (animations == null || childAnimController == null || shell != null) return;
        if (childAnimController.Playing && !animations.IsPlayIdleAnimation(childAnimController) &&
            !animations.IsPlayFallAnimation(childAnimController))
            return;
        animations.PlayBumpDownAnimation(childAnimController, queued: false);
        animations.PlayIdleAnimation(childAnimController, queued: true);
    }
}
