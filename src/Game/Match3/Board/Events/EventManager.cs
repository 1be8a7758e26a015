namespace Match3Engine.Core.EventSystem;

/// <summary>Tells those who registered what happens to chips anywhere on the board.</summary>
public sealed class EventManager
{
    static EventManager? _instance;

    readonly List<IEventHandler> _handleList = [];

    public static void AddHandler(IEventHandler handler)
    {
        _instance ??= new EventManager();
        if (_instance._handleList.Contains(handler)) Log.Error($"Handler {handler.GetType().Name} already exist!");
        else _instance._handleList.Add(handler);
    }

    public static void RemoveHandler(IEventHandler handler) => _instance?._handleList.Remove(handler);

    /// <summary>Calls all handlers of that kind, in the order in which they registered.</summary>
    public static void Notify<T, TAbout>(TAbout about, Action<T, TAbout> action) where T : IEventHandler
    {
        if (_instance is null) return;
        var handlers = _instance._handleList;
        // One that is called may register others.
        for (var i = 0; i < handlers.Count; i++)
            if (handlers[i] is T handler)
                action(handler, about);
    }
}
