namespace Brisvale.Game;

public class GameServerResponse<T> : BaseServerResponce where T : class
{
    /// <summary>May be missing whatever the status.</summary>
    public T? data;
}

public sealed class GameServerResponse : GameServerResponse<string>;
