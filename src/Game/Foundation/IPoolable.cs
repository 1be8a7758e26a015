namespace Brisvale.Game;

/// <summary>Hears when a pool takes it in and hands it out.</summary>
public interface IPoolable
{
    void OnPoolEnter();

    void OnPoolExit();
}
