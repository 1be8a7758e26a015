namespace Brisvale.Engine;

/// <summary>What a routine waits for before its next step.</summary>
public readonly partial struct Wait
{
}
