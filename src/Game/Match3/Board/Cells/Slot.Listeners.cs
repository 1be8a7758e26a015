namespace Match3Engine;

public sealed partial class Slot
{
    /// <summary>By type; made when first needed, since few cells have any.</summary>
    List<ChipBehaviour>[]? listeners;

    public enum ListenerType
    {
        MatchIn = 0,
        ExplodeIn = 1,
        MatchNear = 2,
        ExplodeNear = 3,
    }

    public void AddListener(ListenerType type, ChipBehaviour behaviour)
    {
        var list = Listeners(type);
        var place = list.FindIndex(x => x.Priority > behaviour.Priority);
        list.Insert(place < 0 ? list.Count : place, behaviour);
    }

    public void RemoveListener(ListenerType type, ChipBehaviour behaviour) => Listeners(type).Remove(behaviour);

    /// <summary>Sends the message to each listener's object, until one of them stops it.</summary>
    public void DispatchListeners(ListenerType type, string message)
    {
        foreach (var listener in Listeners(type).ToArray())
        {
            listener.Host.Send(message, required: true);
            if (listener.StopDispatch) return;
        }
    }

    List<ChipBehaviour> Listeners(ListenerType type) => (listeners ??= [[], [], [], []])[(int)type];
}
