namespace Brisvale.Game;

/// <summary>How a row comes, is paid for and goes. These go on while the window is closed, so whoever waits for them is called.</summary>
public partial class UIQuestElement
{
    const float FlightTime = 0.5f;
    const float SpawnTime = 0.3f;

    /// <summary>New rows come when the finished one has gone.</summary>
    const float SpawnDelay = 0.6f;

    // Set by the template.
    public TweenPlayer buttonDoAnimation;
    public TweenPlayer checkMarkDoAnimationOpen;
    public TweenPlayer checkMarkDoAnimationClose;
    public TweenPlayer itemDoAnimation;
    public Transform checkMark;

    /// <summary>The card of a row that is ticked off.</summary>
    public SceneObject doneBack;

    /// <summary>A price flies through the first one.</summary>
    public Transform[] KeyWaypoints = [];

    Motion? spawnAnimation;

    UIBaseJournalWindow Window => ParentWindow.parentWindow;

    public void PlaySpawnAnimation()
    {
        Transform.LocalScale = Vector3.Zero;
        spawnAnimation = Tween.Scale(Transform, 1, SpawnTime).After(SpawnDelay).Eased(Ease.OutBack);
        PlaySound(Constants.UI_AUDIO_CLIP_NAME_TASK);
    }

    /// <summary>The price flies to the button, and the button goes.</summary>
    public void PlayStartQuestAnimation(Action onCompleted)
    {
        Append(Flights(), buttonDoAnimation).Then(onCompleted);
        PlaySound(Constants.UI_AUDIO_CLIP_NAME_GET_TASK);
    }

    public void PlayFlyingCurrency(Action onComplete) => Flights().Then(onComplete);

    /// <summary>Ticks the row off and gives it back to its list.</summary>
    public void DestroyItem()
    {
        Window.BlockInput();
        timerUpdater.StopUpdater();
        goTimer.SetActive(false);
        UpdateStages();
        doneBack.SetActive(true);
        var sequence = new Sequence();
        foreach (var step in (ReadOnlySpan<TweenPlayer>)[buttonDoAnimation, checkMarkDoAnimationOpen, checkMarkDoAnimationClose, itemDoAnimation])
            Append(sequence, step);
        sequence.Then(() =>
        {
            if (this == null) return;
            questsContainer.TakeBack(this);
            Window.UnlockInput();
        });
        PlaySound(Constants.UI_AUDIO_CLIP_NAME_TASK);
    }

    static Sequence Append(Sequence sequence, TweenPlayer step) => sequence.Then(step.Motion.Restart).Gap(step.delay + step.time);

    static void PlaySound(string name)
    {
        if (AudioManager.Instance is { } audio) audio.PlayUISound(name);
    }

    void ResetLooks()
    {
        spawnAnimation?.Kill();
        itemDoAnimation.Motion.Kill();
        Transform.LocalScale = Vector3.One;
        checkMark.LocalScale = Vector3.Zero;
        doneBack.SetActive(false);
    }

    /// <summary>One currency after the other.</summary>
    Sequence Flights()
    {
        var sequence = new Sequence();
        foreach (var type in Quest!.PriceCurrency.Keys) sequence.Then(() => Fly((SoftCurrencyType)type, _uiCurrencys[type].GetIcon())).Gap(FlightTime);
        return sequence;
    }

    void Fly(SoftCurrencyType type, Picture target)
    {
        if (this == null || ParentWindow.GetCurrencyIcon(type) is not { } source) return;
        var icon = FlyingIcon.Make(source, Window.Transform);
        var goal = (UiRect)target.Transform;
        Tween.Path(icon, [icon.Position, KeyWaypoints[0].Position, goal.Center], FlightTime);
        Tween.Resize(icon, goal.Size, FlightTime);
        Destroy(icon.Host, FlightTime);
    }
}
