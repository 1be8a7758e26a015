namespace Brisvale.Game;

/// <summary>What the save keeps of the quests.</summary>
public sealed class QuestData : BaseData;
