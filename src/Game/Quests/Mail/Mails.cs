namespace Brisvale.Game;

/// <summary>All letters of the game.</summary>
public sealed class Mails : DataAsset
{
    public List<MailInfo> mails = [];

    public MailInfo? GetMail(string key) => mails.Find(x => x.key == key);
}
