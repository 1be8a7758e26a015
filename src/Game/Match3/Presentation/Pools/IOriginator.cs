namespace Match3Engine.Memento;

/// <summary>Has a state that can be captured and applied again.</summary>
public interface IOriginator
{
    IMemento GetState();

    void SetState(IMemento state);
}
