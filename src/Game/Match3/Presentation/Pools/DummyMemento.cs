namespace Match3Engine.Memento;

/// <summary>Leaves everything as it is.</summary>
public sealed class DummyMemento : IMemento
{
    public void Restore(IOriginator originator) { }
}
