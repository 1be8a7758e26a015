using System.Linq;

namespace Brisvale.Game;

/// <summary>The mailbox: the keys of the letters that wait, oldest first.</summary>
public sealed class MailManager : TallowSingleton<MailManager>
{
    public List<string> mails = [];

    /// <summary>All that have come so far.</summary>
    public List<string> Known { get; private set; } = [];

    public event Action? OnAddMail;

    public event Action? OnRemoveMail;

    /// <summary>The letter that is open and still holds its gifts. A save puts it back into the mailbox.</summary>
    public string? Unclaimed { get; set; }

    /// <summary>It is kept with the next save.</summary>
    public void AddMail(string mailName)
    {
        mails.Add(mailName);
        if (!Known.Contains(mailName)) Known.Add(mailName);
        OnAddMail?.Invoke();
    }

    /// <summary>One of them, when the key waits several times.</summary>
    public void RemoveMail(string mailName)
    {
        if (mails.Remove(mailName)) OnRemoveMail?.Invoke();
    }

    /// <summary>The mailbox of another save.</summary>
    public void Replace(List<string> keys, List<string> known)
    {
        (mails, Known, Unclaimed) = ([.. keys], [.. known.Union(keys)], null);
        (mails.Count > 0 ? OnAddMail : OnRemoveMail)?.Invoke();
    }
}
