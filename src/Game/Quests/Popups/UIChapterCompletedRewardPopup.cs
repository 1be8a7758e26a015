using Gifts;

namespace Brisvale.Game;

/// <summary>The gift for a chapter, the first of its pack, beside the chapter's picture.</summary>
public sealed class UIChapterCompletedRewardPopup : UIStoryRewardPopup
{
    // Set by the template.
    public Label cost;
    public Label chapterName;
    public Picture contentImage;
    public SceneObject buttonsBlock;

    /// <summary>Shown first while chapters can be shared.</summary>
    public SceneObject shareButtonsBlock;

    public UISharingFacebookButton shareButton;

    bool isSharing;

    public override string PackName => chapter + "Reward";

    /// <summary>From the buttons for sharing to the usual ones.</summary>
    public void SwitchButtonsPanel()
    {
        var share = isSharing && shareButton.CanShareTheZoo;
        buttonsBlock.SetActive(!share);
        shareButtonsBlock.SetActive(share);
        isSharing = !isSharing;
    }

    protected override void Grant(List<GiftNode> gifts)
    {
        if (gifts.Count == 0) return;
        gifts[0].ApplyGift();
        TrackCoins(gifts[0], "complete_chapter");
    }

    protected override void Show(List<GiftNode> gifts)
    {
        var gift = gifts.Count > 0 ? gifts[0] : null;
        cost.Text = TextUtils.WithThousands(gift?.Value ?? 0);
        chapterName.Text = UIChapterPage.TextOf(chapter, "Name");
        contentImage.Show(gift?.GetBlueprint() is UIChapterRewardGift view ? view.ChapterImage : null);
        isSharing = true;
        shareButton.SetLinkLocation(chapter);
        shareButton.callback = _ => SwitchButtonsPanel();
        SwitchButtonsPanel();
    }
}
