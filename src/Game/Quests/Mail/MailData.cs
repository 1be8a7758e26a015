namespace Brisvale.Game;

/// <summary>What the save keeps of the mailbox.</summary>
public sealed class MailData : BaseData
{
    public List<string> mails = [];

    /// <summary>With those that were read.</summary>
    public List<string> known = [];

    public override void Update()
    {
        if (MailManager.Instance is not { } manager) return;
        mails = manager.Unclaimed is { } open ? [open, .. manager.mails] : [.. manager.mails];
        known = [.. manager.Known];
    }

    public override void Apply()
    {
        if (MailManager.Instance is { } manager) manager.Replace(mails, known);
    }
}
