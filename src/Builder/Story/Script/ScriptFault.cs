namespace Brisvale.Builder;

/// <summary>Something is wrong with the line at hand; whoever works through the lines names it and goes on.</summary>
sealed class ScriptFault(string text) : Exception(text);
