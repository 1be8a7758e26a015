using Match3Engine;

namespace Brisvale.Game;

/// <summary>Offers to tell friends of a level that was won.</summary>
public sealed class UIMatch3FBSharingWindow : UIPopupWindow
{
    // Set by the template.
    public UISharingFacebookButton shareButton;
    public Label title;
    public Picture match3Image;

    /// <summary>False when there is no link to that level.</summary>
    public bool SetLevelInfo(string levelKey, Match3Type levelType, int level)
    {
        shareButton.SetLinkMatch3(levelKey, levelType, level);
        if (!shareButton.HasLink) return false;
        shareButton.callback = _ => Answer(PopupCallbackType.Accepted);
        var links = SharingManager.Instance.ogSettings;
        title.Text = SocialTexts.Get(links.GetItem(SharingManager.SharingType.Match3)!.ogTitle);
        if (links.GetMatch3Icon(levelType, levelKey) is { } icon) match3Image.Sprite = Assets.Load<Sprite>(icon.match3IconPath);
        return true;
    }
}
