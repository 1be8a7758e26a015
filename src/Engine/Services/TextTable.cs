/*
 * Turns a dictionary of texts into one flat JSON object in UTF-8 and back; Vault enciphers what
 * Write gives and hands Read the deciphered bytes.
 */
using System.IO;
using System.Text.Json;

namespace Brisvale.Engine;

/// <summary>Texts by key, kept in one file.</summary>
static class TextTable
{
    public static byte[] Write(Dictionary<string, string> texts)
    {
        using var stream = new MemoryStream();
        using (var writer = new Utf8JsonWriter(stream))
        {
            writer.WriteStartObject();
            foreach (var (key, text) in texts) writer.WriteString(key, text);
            writer.WriteEndObject();
        }

        // Only after the writer is disposed, and so flushed, does the stream hold everything.
        return stream.ToArray();
    }

    public static Dictionary<string, string> Read(byte[] data)
    {
        using var document = JsonDocument.Parse(data);
        var texts = new Dictionary<string, string>();
        foreach (var entry in document.RootElement.EnumerateObject()) texts[entry.Name] = entry.Value.ToString();
        return texts;
    }
}
