namespace Brisvale.Game;

/// <summary>What the save keeps of the trainings.</summary>
public sealed class TrainingData : BaseData;
