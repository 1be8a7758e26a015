using Gifts;

namespace Brisvale.Game;

/// <summary>A letter. Its texts are in the sheet "Mails".</summary>
public abstract class MailInfo : Node
{
    [Unique] public string key = "";
    public string senderIconPath = "";

    /// <summary>For a picture that comes with a download.</summary>
    public string senderIconBundle = "";

    /// <summary>Set for a letter that its scene got later: who had seen that scene, at the end of this quest, finds it in the mailbox.</summary>
    [Names(typeof(Quest))] public string catchUpQuest = "";

    /// <summary>The template that shows it.</summary>
    public abstract UIMailObject GetBlueprint();
}

public sealed class MailWithText : MailInfo
{
    /// <summary>The key of what follows the greeting.</summary>
    public string Text = "";

    public UIMailWithText blueprint;

    public override UIMailObject GetBlueprint() => blueprint;
}

public sealed class MailWithPhoto : MailInfo
{
    public string photoPath = "";
    public string photoBundle = "";
    public UIMailWithPhoto blueprint;

    public override UIMailObject GetBlueprint() => blueprint;
}

public sealed class MailWithRewards : MailInfo
{
    /// <summary>A fixed pack.</summary>
    public BasePack giftsPack;

    public UIMailWithRewards blueprint;

    public override UIMailObject GetBlueprint() => blueprint;
}
