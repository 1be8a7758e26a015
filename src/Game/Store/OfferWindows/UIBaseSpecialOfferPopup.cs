namespace Brisvale.Game;

/// <summary>The window of one offer: over the town, or as a page of the bank. It goes when its offer does.</summary>
public abstract class UIBaseSpecialOfferPopup : UIBaseWindow, ILocalize
{
    // Set by the template.
    public Label _titleTextElement;
    public Label _descriptionTextElement;

    /// <summary>What a page of the bank doesn't need.</summary>
    public SceneObject[] frame = [];

    protected SpecialOffer _specialOffer { get; private set; } = null!;

    protected SpecialOfferSO _specialOfferSO { get; private set; } = null!;

    bool IsPage => _specialOffer?.LocationFlags == SpecialOfferLocation.DefaultOrNoLives;

    public void Init(SpecialOffer specialOffer, SpecialOfferSO specialOfferSO)
    {
        var isNew = specialOffer != _specialOffer;
        (_specialOffer, _specialOfferSO) = (specialOffer, specialOfferSO);
        if (isNew) CreateRewards();
        UpdateElements();
    }

    /// <summary>In its turn; a page opens the bank around it.</summary>
    public void OpenWindow(SpecialOffer specialOffer, SpecialOfferSO specialOfferSO)
    {
        Init(specialOffer, specialOfferSO);
        if (!IsPage)
        {
            OpenWindowInQueue();
            UIGameWindow.Current?.HideBehind(this);
        }
        else if (UIBankShopPopup.Instance is { } bank)
        {
            if (!bank.IsWindowVisible()) bank.OpenWindowInQueue();
            ShowInBank(true);
            bank.scrollRect.TurnTo(Transform);
        }
    }

    public override void CloseWindow()
    {
        if (!IsWindowVisible()) return;
        if (!IsPage)
        {
            base.CloseWindow();
            if (GameController.Instance!.SpecialOffers is not { } offers) return;
            offers.ShowSpecialOfferNotificationOnLocation();
            offers.MakeRoom(_specialOffer);
        }
        else if (!_specialOffer.IsAvailable)
        {
            ShowInBank(false);
        }
    }

    /// <summary>Takes a page of the bank while one is free, or gives it back.</summary>
    public void ShowInBank(bool show)
    {
        if (show == IsWindowVisible() || UIBankShopPopup.Instance is not { } bank) return;
        PreventWindowQueue(true);
        foreach (var part in frame) part.SetActive(false);
        if (show)
        {
            if (bank.scrollRect.TryAddPage(Transform)) ShowWindowImmediately();
            return;
        }

        HideWindowImmediately();
        Transform.Parent!.Host.SetActive(false);
        bank.ResetPages();
    }

    public void OnBuyButtonClick()
    {
        if (!IsWindowCompletelyOpen()) return;
        // An offer for coins is paid at once, and must not be paid twice.
        if (_specialOffer is GameSpecialOffer && !IsPage) CloseWindow();
        _specialOffer.Use();
        if (IsPage) Refresh();
    }

    public void OnLanguageSwitch()
    {
        if (_specialOffer is not null) UpdateElements();
    }

    protected abstract void CreateRewards();

    protected virtual void UpdateElements()
    {
        _titleTextElement.Text = _specialOfferSO.GetLocalizedTitleText();
        _descriptionTextElement.Text = _specialOfferSO.GetLocalizedDescriptionText();
    }

    protected override void CreateWindow()
    {
        base.CreateWindow();
        IapController.Instance.Purchased += Refresh;
    }

    protected override void OnTick()
    {
        if (_specialOffer is { Expired: true }) CloseWindow();
    }

    protected override void OnDestroy()
    {
        if (IapController.HasInstance) IapController.Instance.Purchased -= Refresh;
    }

    void Refresh()
    {
        if (!IsWindowVisible()) return;
        UpdateElements();
        if (!_specialOffer.IsAvailable) CloseWindow();
    }
}
