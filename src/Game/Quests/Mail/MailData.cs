namespace Brisvale.Game;

/// <summary>What the save keeps of the mailbox.</summary>
public sealed class MailData : BaseData
{
    public List<string> mails = [];

    public override void Update()
    {
        if (MailManager.Instance is { } manager) mails = manager.Unclaimed is { } open ? [open, .. manager.mails] : [.. manager.mails];
    }

    public override void Apply()
    {
        if (MailManager.Instance is { } manager) manager.Replace(mails);
    }
}
