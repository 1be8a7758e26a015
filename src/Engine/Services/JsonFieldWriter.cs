/*
 * Turns an object and what hangs on it into UTF-8 JSON. The public Write sets up buffer and
 * writer; the private one picks the form by the runtime type and goes down through WriteList and
 * WriteFields, which call it back for each entry or field. Fields and keys come from JsonFields,
 * as in JsonFieldReader, so both sides agree on them.
 */
using System.Buffers;
using System.Collections;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brisvale.Engine;

/// <summary>Writes an object as JSON by its fields. A field that is null is left out.</summary>
static class JsonFieldWriter
{
    static readonly JsonWriterOptions Options = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true };

    public static byte[] Write(object x)
    {
        var buffer = new ArrayBufferWriter<byte>(4096);
        // The writer must be disposed before the buffer is read, as that flushes its last bytes.
        using (var writer = new Utf8JsonWriter(buffer, Options)) Write(writer, x);
        return buffer.WrittenSpan.ToArray();
    }

    static void Write(Utf8JsonWriter writer, object? x)
    {
        switch (x)
        {
            case null: writer.WriteNullValue(); break;
            case string text: writer.WriteStringValue(text); break;
            case bool flag: writer.WriteBooleanValue(flag); break;
            case Enum member: writer.WriteNumberValue(Convert.ToInt64(member)); break;
            case int number: writer.WriteNumberValue(number); break;
            case long number: writer.WriteNumberValue(number); break;
            // JSON has no NaN or infinity, and the writer would throw at one.
            case float number: writer.WriteNumberValue(float.IsFinite(number) ? number : 0); break;
            case double number: writer.WriteNumberValue(double.IsFinite(number) ? number : 0); break;
            // Must follow string, bool, float and double, which are IConvertible too. What is left
            // becomes a whole number: a decimal of 1.5 is written as 2.
            case IConvertible number: writer.WriteNumberValue(Convert.ToInt64(number)); break;
            case IList list: WriteList(writer, list); break;
            default: WriteFields(writer, x); break;
        }
    }

    static void WriteList(Utf8JsonWriter writer, IList list)
    {
        writer.WriteStartArray();
        for (var i = 0; i < list.Count; i++) Write(writer, list[i]);
        writer.WriteEndArray();
    }

    static void WriteFields(Utf8JsonWriter writer, object x)
    {
        // Comes before the fields are read, so that what the hook sets is written.
        if (x is IStoredHooks hooks) hooks.BeforeWrite();
        var fields = JsonFields.Of(x.GetType());
        writer.WriteStartObject();
        for (var i = 0; i < fields.Fields.Length; i++)
        {
            if (fields.Fields[i].GetValue(x) is not { } value) continue;
            writer.WritePropertyName(fields.Names[i]);
            Write(writer, value);
        }

        writer.WriteEndObject();
    }
}
