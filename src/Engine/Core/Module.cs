namespace Brisvale.Engine;

enum Phase
{
    Arrive,
    Input,
    Advance,
    Layout,
    Draw,
}

/// <summary>A part of the engine with work of its own in some phases of a frame.</summary>
abstract class Module : IDisposable
{
    /// <summary>In which of them it is run.</summary>
    public virtual Phase[] Phases => [];

    public virtual void Run(Phase phase) { }

    public virtual void Dispose() { }
}
