// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionData;

/// <summary>Numbered slots of an event; each holds a name and a value.</summary>
public sealed class AdditionalParamsSessionData : ISessionData
{
    readonly List<SessionParam> slots = [];

    public SessionParam? this[int id] => slots.Find(x => x.id == id);

    public static AdditionalParamsSessionData Resources(int count)
    {
        var made = new AdditionalParamsSessionData();
        for (var n = 1; n <= count; n++) made.slots.Add(new(n, $"resource{n}_id", $"resource_amount_{n}"));
        return made;
    }

    public static AdditionalParamsSessionData Attributes(params ReadOnlySpan<int> numbers)
    {
        var made = new AdditionalParamsSessionData();
        foreach (var n in numbers) made.slots.Add(new(n, $"attribute_name{n}", $"attribute_value{n}"));
        return made;
    }

    public void WriteInto(JsonTree target)
    {
        foreach (var slot in slots) slot.paramValue.WriteInto(target.Add(slot.paramKeyId, slot.paramKey), slot.paramValueId);
    }
}

/// <param name="id">The slot's number.</param>
/// <param name="paramKeyId">The member that carries the name.</param>
/// <param name="paramValueId">The member that carries the value.</param>
public sealed record SessionParam(int id, string paramKeyId, string paramValueId)
{
    public string paramKey { get; private set; } = "";

    public SParam paramValue { get; private set; }

    public void Set(string key, SParam value) => (paramKey, paramValue) = (key, value);
}
