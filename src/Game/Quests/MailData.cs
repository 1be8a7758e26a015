namespace Brisvale.Game;

/// <summary>What the save keeps of the mails.</summary>
public sealed class MailData : BaseData;
