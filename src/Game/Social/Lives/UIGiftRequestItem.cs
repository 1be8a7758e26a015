using Gifts;

namespace Brisvale.Game;

/// <summary>A row for what the save keeps: a gift of the game, or the thanks for an invitation.</summary>
public sealed class UIGiftRequestItem : UIRequestItem
{
    /// <summary>Takes the gift's picture; the row of an invitation has its own.</summary>
    public Transform? giftIcon;

    /// <summary>None for the thanks of a guest.</summary>
    public UIBaseGift? Gift { get; private set; }

    /// <summary>None when its pack has it no longer, nor for a guest's thanks.</summary>
    public static GiftNode? GiftOf(RequestInfo entry) =>
        entry.Type == RequestInfo.RequestType.InviteGift ? null : ResourceManager.GetAllGiftsPack().GetPack(entry.Pack)?.GetGift(entry.Index);

    protected override void OnOriginSet()
    {
        OperationTextElement.Text = SocialTexts.Get("LivesInbox.ItemAcceptLabel");
        if (Origin.Type == RequestInfo.RequestType.InviteGift) ShowGuest(Origin.Sender!);
        else ShowGift(GiftOf(Origin)!);
    }

    void ShowGuest(FacebookActions.FriendInfo guest)
    {
        var name = Markup.Escape(
            !string.IsNullOrEmpty(guest.GameName) ? guest.GameName : !string.IsNullOrEmpty(guest.Name) ? guest.Name : guest.UserId.ToString());
        NameTextElement.Text = name;
        SendHint.Text = SocialTexts.Get("LivesInbox.Guest", name);
        UtilityTools.ShowUserImage(iconImage, guest);
    }

    void ShowGift(GiftNode gift)
    {
        NameTextElement.Text = LocalizationUtils.GetPluralized("Gift." + gift.giftName, Constants.LOCALIZATION_SHEET_MATCH3, gift.Value);
        SendHint.Text = gift is IBoosterGift { ValueType: var type } && GameController.Instance!.IsBoosterLocked(type)
            ? Padlock.FromLevel(GameController.Instance.BoostersSettings.GetBoosterMinMatch3Level(type))
            : SocialTexts.Get("LivesInbox.GameGift");
        if (giftIcon != null) Gift = UIBaseGift.Make(gift, giftIcon);
    }
}
