namespace Match3Engine.Memento;

/// <summary>A captured state that writes itself back.</summary>
public interface IMemento
{
    void Restore(IOriginator originator);
}
