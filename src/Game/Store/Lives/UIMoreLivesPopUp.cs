namespace Brisvale.Game;

/// <summary>Opens when no life is left: take those in the letterbox, wait for the next one, or pay for all of them.</summary>
public sealed class UIMoreLivesPopUp : UIPopupWindow, IOffersVideo
{
    // Set by the template.
    public Label title;
    public SceneObject _buyButton;
    public SceneObject _timerDescriptionText;
    public UIUpdater _timerUpdater;
    public Label _timerText;
    public UIPriceText _coinsText;

    /// <summary>Shown in place of the time while lives wait in the letterbox.</summary>
    public SceneObject inbox;

    public Label inboxText;

    int _heartPrice;
    int shownSeconds = -1;
    bool listens;

    public override void OpenWindow()
    {
        base.OpenWindow();
        if (GameController.Instance is not { } game) return;
        _heartPrice = game.GameSettings.oneHeartPrice;
        _coinsText.Show(_heartPrice);
        _buyButton.SetActive(true);
        Listen(true);
        OnLivesChanged(0);
        // A friend may have sent some a minute ago, and the player is about to pay.
        GameServer.Instance.CheckServer();
    }

    public override void CloseWindow()
    {
        Listen(false);
        base.CloseWindow();
    }

    public void BuyMoreButtonAction()
    {
        // A second press while it closes would pay again.
        if (!IsWindowVisible() || GameController.Instance is not { } game) return;
        if (game.IsHeartsLimitReached()) return;
        if (!game.TrySpendCoins(_heartPrice))
        {
            _coinsText.Refuse();
            GotoShopButtonAction();
            return;
        }

        game.RefillHearts();
        AnalyticsController.Instance?.TrackCoinsSpent(_heartPrice, new TrackCoinsData("GetMoreHearts", "location"));
        StorageController.Instance!.SaveAll(fromMatch3: false);
        Answer(PopupCallbackType.Accepted);
    }

    public void OnInboxClick()
    {
        if (!IsWindowVisible()) return;
        Answer(PopupCallbackType.Denied);
        UIMainController.Instance.GetWindow<UILivesInboxPopup>(UIConstants.POPUP_REQUESTS)?.OpenPopup();
    }

    public void GotoShopButtonAction() => UIBankShopPopup.Open("lives", "get_more_lives");

    /// <summary>On top of the life that the video itself gives. Whoever wanted to play goes on to the level.</summary>
    public void ButtonAdvertisementAction()
    {
        GameController.Instance!.GrantLives(1);
        AnalyticsController.Instance?.TrackCoinsSpent(1, new TrackCoinsData("Getmorelives", "watchad"));
        Answer(PopupCallbackType.Accepted);
    }

    public void CloseByButton() => Answer(PopupCallbackType.Denied);

    protected override void OnDestroy() => Listen(false);

    /// <summary>Those that the player has, or those that wait.</summary>
    void OnLivesChanged(int badge)
    {
        var full = GameController.Instance!.IsHeartsLimitReached();
        title.Text = Language.Get(GameController.Instance.GetHearts() == 0 ? "GetMoreLives.Title" : "GetMoreLives.MoreTitle");
        var waiting = full ? 0 : RequestsManager.Instance?.LivesWaiting ?? 0;
        inbox.SetActive(waiting > 0);
        inboxText.Text = RewardTexts.Count("GetMoreLives.Waiting", waiting);
        _timerText.Host.SetActive(!full && waiting == 0);
        _timerDescriptionText.SetActive(!full && waiting == 0);
        if (full)
        {
            _timerUpdater.StopUpdater();
            _buyButton.SetActive(false);
            return;
        }

        shownSeconds = -1;
        _timerUpdater.StartUpdater(ShowTimeLeft, 0);
        ShowTimeLeft();
    }

    void ShowTimeLeft()
    {
        var seconds = GameController.Instance!.GetHeartRecoveryTimeLeft();
        if (seconds == shownSeconds) return;
        shownSeconds = seconds;
        _timerText.Text = UIGameWindow.GetTimeFormat(seconds);
    }

    void Listen(bool on)
    {
        if (on == listens || RequestsManager.Instance is not { } letterbox) return;
        listens = on;
        if (on) letterbox.OnAddRequest += OnLivesChanged;
        else letterbox.OnAddRequest -= OnLivesChanged;
    }
}
