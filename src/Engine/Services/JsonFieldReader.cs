/*
 * Turns parsed JSON into objects by reflection. Read chooses by the wanted type and goes down
 * through ReadList and ReadFields, which call it again for each entry or field; the keys come from
 * JsonFields. Read is also handed the present value, which a JSON null leaves alone, even in the
 * strict reader. Wrong is where the two shared readers part: one throws, the other logs and keeps
 * that value.
 */
using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Brisvale.Engine;

/// <summary>Fills objects from JSON by their fields.</summary>
sealed class JsonFieldReader(bool strict)
{
    /// <summary>Skips a value of the wrong kind with a log line.</summary>
    public static readonly JsonFieldReader Lenient = new(strict: false);

    /// <summary>Throws a JsonException at such a value.</summary>
    public static readonly JsonFieldReader Strict = new(strict: true);

    /// <param name="json">The value.</param>
    /// <param name="type">What it shall become.</param>
    /// <param name="before">What is there now. An object is filled; it stays where the value makes no sense.</param>
    public object? Read(JsonElement json, Type type, object? before)
    {
        if (json.ValueKind == JsonValueKind.Null) return before;
        if (type == typeof(string) && strict && json.ValueKind is not (JsonValueKind.String or JsonValueKind.Number)) return Wrong(json, type, before);
        if (type == typeof(string)) return json.ValueKind == JsonValueKind.String ? json.GetString() : json.GetRawText();
        // Here the null handed in as present value marks a failure, since a number that was read
        // is never null. A number that no member of the enum has is taken too.
        if (type.IsEnum) return ReadNumber(json, typeof(long), null) is { } number ? Enum.ToObject(type, number) : Wrong(json, type, before);
        if (type.IsPrimitive) return ReadNumber(json, type, before);
        if (typeof(IList).IsAssignableFrom(type)) return json.ValueKind == JsonValueKind.Array ? ReadList(json, type) : Wrong(json, type, before);
        return json.ValueKind == JsonValueKind.Object ? ReadFields(json, type, before) : Wrong(json, type, before);
    }

    /// <summary>
    /// Works on the text, so 5 and "5" read alike. For a whole type 3.0 gives 3, 2.5 gives 2 (a
    /// half goes to the even neighbour), and 300 for a byte overflows and ends in Wrong.
    /// </summary>
    object? ReadNumber(JsonElement json, Type type, object? before)
    {
        var text = json.ValueKind == JsonValueKind.String ? json.GetString()! : json.GetRawText();
        try
        {
            if (type == typeof(bool)) return text is "1" || text is not "0" && bool.Parse(text);
            if (type == typeof(float) || type == typeof(double)) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
            // Some writers give whole numbers a point.
            return Convert.ChangeType(decimal.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture), type);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            return Wrong(json, type, before);
        }
    }

    IList ReadList(JsonElement json, Type type)
    {
        var count = json.GetArrayLength();
        var itemType = type.IsArray ? type.GetElementType()! : type.GetGenericArguments()[0];
        var list = type.IsArray ? Array.CreateInstance(itemType, count) : (IList)Activator.CreateInstance(type)!;
        var i = 0;
        foreach (var entry in json.EnumerateArray())
        {
            // The start value of a value type also stands in for an entry that is null or skipped:
            // the lenient reader makes 1, 0, 3 of [1, "x", 3] for a list of int.
            var item = Read(entry, itemType, itemType.IsValueType ? Activator.CreateInstance(itemType) : null);
            if (type.IsArray) list[i++] = item;
            // Nobody who goes through a list expects a gap.
            else if (item is not null) list.Add(item);
        }

        return list;
    }

    object ReadFields(JsonElement json, Type type, object? before)
    {
        var target = before ?? Make(type);
        var fields = JsonFields.Of(type);
        for (var i = 0; i < fields.Fields.Length; i++)
        {
            if (!json.TryGetProperty(fields.Names[i].EncodedUtf8Bytes, out var value)) continue;
            var field = fields.Fields[i];
            // A struct comes out of GetValue as a boxed copy, so once filled it must be set back
            // into its owner.
            field.SetValue(target, Read(value, field.FieldType, field.GetValue(target)));
        }

        // By now the nested objects are filled and have had their own call.
        if (target is IStoredHooks hooks) hooks.AfterRead();
        return target;
    }

    /// <summary>
    /// Without a public constructor that takes nothing, none is run: the fields start at zero or
    /// null, and their initializers don't count.
    /// </summary>
    static object Make(Type type) =>
        type.IsValueType || type.GetConstructor(Type.EmptyTypes) is not null
            ? Activator.CreateInstance(type)!
            : RuntimeHelpers.GetUninitializedObject(type);

    object? Wrong(JsonElement json, Type type, object? before)
    {
        if (strict) throw new JsonException($"no {type.Name}");
        var text = json.GetRawText();
        Log.Warning($"JSON: {(text.Length > 40 ? text[..40] : text)} is no {type.Name}, skipped");
        return before;
    }
}
