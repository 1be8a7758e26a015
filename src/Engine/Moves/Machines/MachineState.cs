namespace Brisvale.Engine;

/// <summary>The state that a machine is in.</summary>
/// <param name="Name">Empty when there is none.</param>
/// <param name="Tag">A mark for the game.</param>
/// <param name="Length">Seconds of its motion at its speed.</param>
/// <param name="Time">Seconds since it began.</param>
public readonly record struct MachineState(string Name, string Tag, float Length, float Time);
