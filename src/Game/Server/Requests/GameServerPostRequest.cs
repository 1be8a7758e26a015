namespace Brisvale.Game;

/// <typeparam name="T1">A JSON text, something whose text is JSON, or a function that makes a tree off the frame.</typeparam>
/// <typeparam name="T2">The reply.</typeparam>
public sealed class GameServerPostRequest<T1, T2> where T1 : class where T2 : BaseServerResponce, new()
{
    public required string path;
    public Action<T2>? callback;

    /// <summary>Without it the body is "{}", unsigned.</summary>
    public T1? postData;
}
