using System.Text.Json;

namespace Brisvale.LocalServer;

/// <summary>The JSON of a request. A member that is missing or of the wrong kind refuses it.</summary>
public readonly struct Body(JsonElement json)
{
    const int UsualLength = 1000;
    const int MostItems = 1000;

    /// <summary>What is stored comes back within an envelope. The game follows 64 levels and takes no member twice.</summary>
    static readonly JsonDocumentOptions Strict = new() { MaxDepth = 56, AllowDuplicateProperties = false };

    public bool IsNull => json.ValueKind == JsonValueKind.Null;

    /// <summary>As it was sent. What couldn't be sent back, such as half a surrogate pair, is refused.</summary>
    public string Json
    {
        get
        {
            try
            {
                JsonSerializer.Serialize(Stream.Null, json);
                return json.GetRawText();
            }
            catch (JsonException)
            {
                throw Refusal.BadRequest("a text is broken");
            }
        }
    }

    /// <summary>An object or <c>null</c>.</summary>
    public static Body Parse(ReadOnlySpan<byte> bytes)
    {
        if (!System.Text.Unicode.Utf8.IsValid(bytes)) throw Refusal.BadRequest("the body is no text");
        try
        {
            var json = JsonElement.Parse(bytes, Strict);
            return json.ValueKind is JsonValueKind.Object or JsonValueKind.Null ? new Body(json) : throw Refusal.BadRequest("the body is no object");
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException)
        {
            throw Refusal.BadRequest("the body is no JSON");
        }
    }

    public bool Has(string name) => json.ValueKind == JsonValueKind.Object && json.TryGetProperty(name, out var value) && value.ValueKind != JsonValueKind.Null;

    public string Text(string name, int longest = UsualLength) => TextOf(Member(name), name, longest);

    /// <summary>Empty when it is missing.</summary>
    public string OptionalText(string name) => Has(name) ? Text(name) : "";

    public long Number(string name) =>
        Member(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt64(out var number) ? number : throw Wrong(name);

    /// <summary>0 when it is missing.</summary>
    public long OptionalNumber(string name) => Has(name) ? Number(name) : 0;

    /// <summary>False when it is missing.</summary>
    public bool Flag(string name) => Has(name) && Member(name).ValueKind switch
    {
        JsonValueKind.True => true,
        JsonValueKind.False => false,
        _ => throw Wrong(name),
    };

    public Body Object(string name) => Member(name) is { ValueKind: JsonValueKind.Object } value ? new Body(value) : throw Wrong(name);

    public List<Body> Objects(string name) => [.. Items(name).Select(item => item.ValueKind == JsonValueKind.Object ? new Body(item) : throw Wrong(name))];

    /// <summary>Each only once.</summary>
    public List<string> Texts(string name) => [.. Items(name).Select(item => TextOf(item, name, UsualLength)).Distinct()];

    static Refusal Wrong(string name) => Refusal.BadRequest($"\"{name}\" is missing or wrong");

    static string TextOf(JsonElement value, string name, int longest)
    {
        try
        {
            return value.GetString() is { } text && text.Length <= longest ? text : throw Wrong(name);
        }
        catch (InvalidOperationException)
        {
            // Another kind of value, or half a surrogate pair.
            throw Wrong(name);
        }
    }

    JsonElement Member(string name) => Has(name) ? json.GetProperty(name) : throw Wrong(name);

    JsonElement.ArrayEnumerator Items(string name) =>
        Member(name) is { ValueKind: JsonValueKind.Array } list && list.GetArrayLength() <= MostItems ? list.EnumerateArray() : throw Wrong(name);
}
