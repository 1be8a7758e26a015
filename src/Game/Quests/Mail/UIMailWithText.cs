namespace Brisvale.Game;

/// <summary>A letter of words alone.</summary>
public sealed class UIMailWithText : UIMailObject
{
    // Set by the template.
    public Label mainText;

    public override void SetOrigin(MailInfo originInfo)
    {
        if (originInfo is not MailWithText mail) return;
        base.SetOrigin(mail);
        mainText.Text = TextOf(mail.Text);
    }
}
