namespace Brisvale.Game;

/// <summary>The mailbox: the keys of the letters that wait, oldest first.</summary>
public sealed class MailManager : TallowSingleton<MailManager>
{
    public List<string> mails = [];

    public event Action? OnAddMail;

    public event Action? OnRemoveMail;

    /// <summary>It is kept with the next save.</summary>
    public void AddMail(string mailName)
    {
        mails.Add(mailName);
        OnAddMail?.Invoke();
    }

    /// <summary>One of them, when the key waits several times.</summary>
    public void RemoveMail(string mailName)
    {
        if (mails.Remove(mailName)) OnRemoveMail?.Invoke();
    }
}
