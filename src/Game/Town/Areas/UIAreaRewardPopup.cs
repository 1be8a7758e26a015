namespace Brisvale.Game;

/// <summary>An animal area has opened. Its gift is the player's when the popup opens; the counters show it when it closes.</summary>
public sealed class UIAreaRewardPopup : UIPopupWindow
{
    // Set by the template.
    public Picture areaImage;
    public Label areaName;
    public UICurrencyItem currencyItem;
    public SceneObject buttonsBlock;

    /// <summary>Shown first while the zoo can be shared.</summary>
    public SceneObject shareButtonsBlock;

    public UISharingFacebookButton shareButton;

    int rewardValue;
    SoftCurrencyType currencyType;
    bool isSharing;
    GainOnItsWay? gain;

    public string AreaId { get; private set; } = "";

    public void SetData(string areaID, int value, SoftCurrencyType type)
    {
        (AreaId, rewardValue, currencyType) = (areaID, value, type);
        areaImage.Show(StoryPictures.AreaPhoto(areaID));
        areaName.Text = GameController.Instance?.Journal.GetAnimalArea(areaID)?.LocalizedName ?? "";
        currencyItem.SetType(type);
        currencyItem.SetText(TextUtils.WithThousands(value));
        isSharing = true;
        shareButton.SetLinkArea(AreaId);
        shareButton.callback = _ => SwitchButtonsPanel();
        SwitchButtonsPanel();
    }

    /// <summary>From the buttons for sharing to the usual ones.</summary>
    public void SwitchButtonsPanel()
    {
        var share = isSharing && shareButton.CanShareTheZoo;
        buttonsBlock.SetActive(!share);
        shareButtonsBlock.SetActive(share);
        isSharing = !isSharing;
    }

    public override void OpenWindow()
    {
        var amount = rewardValue;
        rewardValue = 0;
        if (amount > 0) gain = GainOnItsWay.Grant(() => GameController.Instance!.AddRewardCurrency(amount, currencyType));
        base.OpenWindow();
    }

    public override void CloseWindow()
    {
        gain?.Dispose();
        gain = null;
        base.CloseWindow();
    }

    public void OnAcceptButtonClick() => Answer(PopupCallbackType.Accepted);
}
