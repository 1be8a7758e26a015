namespace Brisvale.Game;

/// <summary>Calls what may be unset.</summary>
public static class EventHelper
{
    public static void SafeCall(Action? action) => action?.Invoke();

    public static void SafeCall<T>(Action<T>? action, T param) => action?.Invoke(param);

    public static void SafeCall<T1, T2>(Action<T1, T2>? action, T1 param1, T2 param2) => action?.Invoke(param1, param2);

    // For events of the player's record: whoever shows a change mustn't be able to break it off. An error is logged, and the others still hear.

    public static void Tell(this Action? listeners) => Each(listeners, 0, static (listener, _) => listener());

    public static void Tell<T>(this Action<T>? listeners, T news) => Each(listeners, news, static (listener, news) => listener(news));

    public static void Tell<T1, T2>(this Action<T1, T2>? listeners, T1 first, T2 second) =>
        Each(listeners, (first, second), static (listener, news) => listener(news.first, news.second));

    public static void Tell<T>(this GameEventDelegate<T>? listeners, T news) where T : GameEventArgs =>
        Each(listeners, news, static (listener, news) => listener(news));

    static void Each<TListener, TNews>(TListener? listeners, TNews news, Action<TListener, TNews> call) where TListener : Delegate
    {
        foreach (var listener in Delegate.EnumerateInvocationList(listeners))
        {
            try
            {
                call(listener, news);
            }
            catch (Exception e)
            {
                Log.Exception(e);
            }
        }
    }
}
