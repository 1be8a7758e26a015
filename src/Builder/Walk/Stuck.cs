namespace Brisvale.Builder.Walking;

/// <summary>The player can't go on, so the walk ends.</summary>
sealed class Stuck(string why) : Exception(why);
