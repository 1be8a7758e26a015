// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionData;

/// <summary>Further members of an event, under keys of their own.</summary>
public sealed class CustomParamsSessionData : ISessionData
{
    readonly List<CustomSessionParam> entries = [];

    public CustomSessionParam? this[int id] => entries.Find(x => x.id == id);

    public CustomSessionParam? this[string key] => entries.Find(x => x.key == key);

    /// <summary>One entry for each colour of fruit.</summary>
    public static CustomParamsSessionData Fruits()
    {
        var made = new CustomParamsSessionData();
        for (var colour = 0; colour < 6; colour++) made.Add(colour, $"fruit{colour + 1}_probabilty", 0);
        made.Add(10, "fruit10_probabilty", 0);
        return made;
    }

    public void Add(int id, string key, SParam value) => entries.Add(new(id, key) { value = value });

    public void WriteInto(JsonTree target)
    {
        foreach (var entry in entries) entry.value.WriteInto(target, entry.key);
    }
}

public sealed record CustomSessionParam(int id, string key)
{
    public SParam value { get; set; }
}
