/*
 * Spoils JSON text in one of several ways drawn from a seeded generator, so the same seed with the
 * same calls in the same order repeats the same bytes. One way parses the text, gathers the values
 * below its root and swaps one of them.
 */
using System.Linq;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Brisvale.LocalServer.Tests;

/// <summary>Spoils good JSON, from a seed.</summary>
sealed class Rubbish(int seed)
{
    static readonly string[] NoObjects = ["", " ", "[]", "[{}]", "7", "\"ok\"", "true", "<html>Bad Gateway</html>", "{{}}", "{\"a\":\"\\ud800"];

    readonly Random random = new(seed);

    /// <summary>Cut, empty, no JSON, or with a value of the wrong kind at any depth.</summary>
    public byte[] From(string good)
    {
        var bytes = Encoding.UTF8.GetBytes(good);
        // The cut drops at least one byte, 0xFF never occurs in UTF-8, and 3 and 4 share the last
        // arm.
        return random.Next(5) switch
        {
            0 => bytes[..random.Next(bytes.Length)],
            1 => Encoding.UTF8.GetBytes(NoObjects[random.Next(NoObjects.Length)]),
            2 => [0xFF, .. random.GetItems<byte>(bytes, random.Next(60))],
            _ => Encoding.UTF8.GetBytes(Misshapen(JsonNode.Parse(good))),
        };
    }

    /// <summary>
    /// OfType drops nulls, so {"a":[1,null]} gives the array, then 1.
    /// </summary>
    static IEnumerable<JsonNode> Below(JsonNode? node) =>
        (node switch { JsonObject members => members.Select(x => x.Value), JsonArray items => items, _ => [] })
        .OfType<JsonNode>().SelectMany(child => Below(child).Prepend(child));

    string Misshapen(JsonNode? root)
    {
        var values = Below(root).ToList();
        // Reached for {}, a bare scalar or nothing but nulls.
        if (values.Count == 0) return "[null]";
        var value = values[random.Next(values.Count)];
        // Both choices differ in kind from the old value.
        value.ReplaceWith(JsonNode.Parse(value.GetValueKind() switch
        {
            JsonValueKind.Array => random.Next(2) == 0 ? "{}" : "3",
            JsonValueKind.Object => random.Next(2) == 0 ? "[]" : "\"x\"",
            _ => random.Next(2) == 0 ? "[1]" : "{\"x\":1}",
        }));
        return root!.ToJsonString();
    }
}
