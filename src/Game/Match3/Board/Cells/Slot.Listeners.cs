namespace Match3Engine;

public sealed partial class Slot
{
    readonly Dictionary<ListenerType, List<ChipBehaviour>> listeners = new()
    {
        [ListenerType.MatchIn] = [],
        [ListenerType.ExplodeIn] = [],
        [ListenerType.MatchNear] = [],
        [ListenerType.ExplodeNear] = [],
    };

    public enum ListenerType
    {
        MatchIn = 0,
        ExplodeIn = 1,
        MatchNear = 2,
        ExplodeNear = 3,
    }

    public void AddListener(ListenerType type, ChipBehaviour behaviour)
    {
        var list = listeners[type];
        var place = list.FindIndex(x => x.Priority > behaviour.Priority);
        list.Insert(place < 0 ? list.Count : place, behaviour);
    }

    public void RemoveListener(ListenerType type, ChipBehaviour behaviour) => listeners[type].Remove(behaviour);

    /// <summary>Sends the message to each listener's object, until one of them stops it.</summary>
    public void DispatchListeners(ListenerType type, string message)
    {
        foreach (var listener in listeners[type].ToArray())
        {
            listener.Host.Send(message, required: true);
            if (listener.StopDispatch) return;
        }
    }
}
