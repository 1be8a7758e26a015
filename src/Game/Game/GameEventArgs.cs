/*
 * Gives game events one base type for their arguments, plus a before-and-after pair.
 */
namespace Brisvale.Game;

public delegate void GameEventDelegate<TArgs>(TArgs args) where TArgs : GameEventArgs;

public class GameEventArgs;

public sealed class ValueChangedArgs<T>(T old, T @new) : GameEventArgs
{
    public T Old { get; } = old;

    public T New { get; } = @new;
}
