namespace Brisvale.Game;

/// <summary>Offers a video while there is one for its occasion, and tells its window when it was watched.</summary>
public sealed class UIAdvertisementButton : Behaviour
{
    const float LookSeconds = 0.5f;

    // Set by the template.
    public PlayType playType;

    /// <summary>What comes and goes; it lies below this object.</summary>
    public SceneObject button;

    static AdvertisementManager? Manager => AdvertisementManager.HasInstance ? AdvertisementManager.Instance : null;

    /// <summary>A life more is of no use to a player who has them all.</summary>
    bool IsOffered =>
        Manager?.IsReadyByWatchLimitsEachDay(playType) == true && !(playType == PlayType.OnGetMoreLives && GameController.Instance!.IsHeartsLimitReached());

    public void ActivateButton() => button.SetActive(IsOffered);

    public void OnShowButtonClick(string placement)
    {
        if (Host.FindUp<UIBaseWindow>()!.IsWindowVisible()) Manager?.Show(playType, placement);
    }

    protected override void OnEnable()
    {
        if (Manager is { } manager) manager.OnRewardComplete += OnCompleteVideo;
        StopAll();
        Run(Watch());
    }

    protected override void OnDisable()
    {
        if (Manager is { } manager) manager.OnRewardComplete -= OnCompleteVideo;
    }

    /// <summary>A video may finish loading while the window stands.</summary>
    Steps Watch()
    {
        while (true)
        {
            ActivateButton();
            yield return Wait.Seconds(LookSeconds);
        }
    }

    void OnCompleteVideo(PlayType watched)
    {
        if (watched == playType && Host.FindUp<UIBaseWindow>() is IOffersVideo offer and UIBaseWindow window && window.IsWindowVisible())
            offer.ButtonAdvertisementAction();
    }
}
