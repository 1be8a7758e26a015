namespace Brisvale.Game;

/// <summary>A gift box for a popup: it opens, throws its picture to the HUD and closes the popup. It grants nothing.</summary>
public sealed class UIAdvertisementGift : Behaviour
{
    const float CloseSeconds = 0.8f;

    // Set by the template.
    public MachinePlayer animController;

    /// <summary>Hidden until the box is open.</summary>
    public Picture giftIcon;

    public RewardType rewardType;

    bool wasUsed;

    UIPopupWindow Popup => Host.FindUp<UIPopupWindow>()!;

    /// <summary>Of all boxes in a popup only one opens.</summary>
    public void OnGiftClick()
    {
        var boxes = new List<UIAdvertisementGift>();
        Popup.Host.FindAll(boxes);
        if (boxes.Exists(static x => x.wasUsed)) return;
        wasUsed = true;
        Run(SendReward());
    }

    /// <summary>The popup is gone before the lid could fall, so the box is closed for the next time.</summary>
    protected override void OnEnable() => CloseGift();

    protected override void OnDisable() => wasUsed = false;

    static SceneObject? GetEndPoint(RewardType rewardType) => HudTargets.Of(rewardType == RewardType.Coins ? new CoinsReward(0) : new LivesRefillReward(0));

    void CloseGift() => animController.Play("GiftClose");

    Steps SendReward()
    {
        animController.Play("GiftOpen");
        yield return Wait.Seconds(animController.Current.Length);
        var copy = Clone(giftIcon, giftIcon.Transform.Parent).Host;
        copy.SetActive(true);
        UIFlyToolPopup.Toss(copy, GetEndPoint(rewardType));
        yield return Wait.Seconds(CloseSeconds);
        Popup.CloseWindow();
    }
}
