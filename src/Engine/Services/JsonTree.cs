using System.Globalization;
using System.Linq;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brisvale.Engine;

/// <summary>
/// JSON without a class of its own, to build or to look into. Members keep their order, whole numbers and fractions stay
/// apart. <see cref="ToString"/> gives the JSON text; a builder without members writes <c>null</c>.
/// </summary>
public sealed class JsonTree
{
    static readonly JsonSerializerOptions Plain = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    JsonNode? node;

    public JsonTree() { }

    JsonTree(JsonNode? node) => this.node = node;

    /// <summary>A text as it is, anything else as JSON; empty for <c>null</c>.</summary>
    public string Text => node is null ? "" : IsText ? (string)node! : ToString();

    /// <summary>The number, also one that came as text; else 0.</summary>
    public int Int => (int)Math.Clamp(Long, int.MinValue, int.MaxValue);

    public long Long => long.TryParse(Text, CultureInfo.InvariantCulture, out var whole) ? whole : (long)Double;

    public double Double => double.TryParse(Text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : 0;

    public bool Bool => Text == "true";

    public bool IsObject => node is JsonObject;

    public bool IsList => node is JsonArray;

    public bool IsText => node?.GetValueKind() == JsonValueKind.String;

    public bool IsNumber => node?.GetValueKind() == JsonValueKind.Number;

    /// <summary>Empty unless this is an object.</summary>
    public IEnumerable<(string Name, JsonTree Value)> Members => (node as JsonObject ?? []).Select(x => (x.Key, new JsonTree(x.Value)));

    /// <summary>Empty unless this is a list.</summary>
    public IEnumerable<JsonTree> Items => (node as JsonArray ?? []).Select(x => new JsonTree(x));

    /// <summary>None for a member that is missing or <c>null</c>.</summary>
    public JsonTree? this[string name] => (node as JsonObject)?[name] is { } member ? new JsonTree(member) : null;

    /// <summary>An object that writes <c>{}</c> while it has no members.</summary>
    public static JsonTree Object() => new(new JsonObject());

    public static JsonTree List(IEnumerable<JsonTree> items) => new(new JsonArray([.. items.Select(x => x.node?.DeepClone())]));

    public static JsonTree List(IEnumerable<string> texts) => new(new JsonArray([.. texts.Select(x => (JsonNode?)x)]));

    /// <summary>None when the text isn't JSON.</summary>
    public static JsonTree? Parse(string? text)
    {
        try
        {
            var tree = new JsonTree(JsonNode.Parse(text ?? "", documentOptions: new() { AllowDuplicateProperties = false }));
            // Half a surrogate pair shows only when its text is read.
            _ = tree.ToString();
            return tree;
        }
        catch (Exception e) when (e is JsonException or ArgumentException or InvalidOperationException)
        {
            return null;
        }
    }

    public JsonTree Add(string name, string? value) => Put(name, value);

    public JsonTree Add(string name, long value) => Put(name, value);

    public JsonTree Add(string name, bool value) => Put(name, value);

    public JsonTree Add(string name, float value) => Put(name, Fraction(value, value.ToString(CultureInfo.InvariantCulture)));

    public JsonTree Add(string name, double value) => Put(name, Fraction(value, value.ToString(CultureInfo.InvariantCulture)));

    /// <summary>Takes a copy: what is added to the value later doesn't show here.</summary>
    public JsonTree Add(string name, JsonTree? value) => Put(name, value?.node?.DeepClone());

    public override string ToString() => node?.ToJsonString(Plain) ?? "null";

    static JsonNode? Fraction(double value, string digits) =>
        !double.IsFinite(value) ? null : JsonNode.Parse(digits.AsSpan().ContainsAny(".E") ? digits : digits + ".0");

    JsonTree Put(string name, JsonNode? value)
    {
        (node ??= new JsonObject())[name] = value;
        return this;
    }
}
