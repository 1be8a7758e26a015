namespace Brisvale.Game;

/// <summary>A letter with a photo in it.</summary>
public sealed class UIMailWithPhoto : UIMailObject
{
    // Set by the template.
    public Picture mainImage;

    public override void SetOrigin(MailInfo originInfo)
    {
        if (originInfo is not MailWithPhoto mail) return;
        base.SetOrigin(mail);
        mainImage.Show(StoryPictures.At(mail.photoPath, mail.photoBundle));
    }
}
