/*
 * Fills a popup from one letter and then opens it: OpenMailPopup runs SetMail, which a subclass
 * can extend, before it hands the caller's callback to OpenPopup. Template parts that are null are
 * skipped, but the labels in textElements must be there.
 */
namespace Brisvale.Game;

/// <summary>Shows a letter of the file "mails". Whoever opens it grants the rewards, when it answers.</summary>
public class UIBaseMailPopup : UIAnsweringPopup
{
    const string Sheet = Constants.LOCALIZATION_SHEET_MAILS;

    // Set by the template.
    public Label[] textElements = [];
    public Picture? mailImage;
    public Label? titleTextElement;
    public Label? buttonTextElement;

    /// <summary>Shown for a letter with coins.</summary>
    public SceneObject? goCost;

    public Label? costTextElement;

    protected override PopupCallbackType ClosingAnswer => PopupCallbackType.Accepted;

    public void OpenMailPopup(Mail mail, Action<PopupCallbackParameters>? callback)
    {
        SetMail(mail);
        OpenPopup(callback);
    }

    public virtual void SetMail(Mail mail)
    {
        if (mailImage != null) mailImage.Show(StoryPictures.Get(Constants.PATH_TO_MAIL_SPRITES, mail.UISpriteName));
        if (titleTextElement != null) titleTextElement.Text = Language.Get(mail.TitleTextKey, Sheet);
        if (buttonTextElement != null) buttonTextElement.Text = Language.Get(mail.ButtonTextKey, Sheet);
        for (var i = 0; i < textElements.Length; i++)
        {
            // Label number i takes the letter's text key with ".i" behind it, so the key "a" and
            // two labels give "a.0" and "a.1". A label without such a text is emptied, or it would
            // keep the words of an earlier letter.
            var key = $"{mail.MailTextKey}.{i}";
            textElements[i].Text = Language.Has(key, Sheet) ? TextUtils.ReplaceDialogueTextByUserInput(Language.Get(key, Sheet)) : "";
        }

        // Find stops at the first coins reward, so a second one isn't counted in the label.
        var coins = mail.Rewards.Find(x => x is CoinsMailReward);
        if (goCost != null) goCost.SetActive(coins != null);
        if (costTextElement != null) costTextElement.Text = coins?.GetUIText() ?? "";
    }

    public override void TryCloseWindowByEscapeButton() => CloseWindow();
}
