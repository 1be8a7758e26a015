using System.Text;
using System.Text.Json;

namespace Brisvale.Engine;

/// <summary>
/// JSON by fields: public ones and those marked as stored, under their exact names, base class first. Properties,
/// dictionaries and references to engine objects are left out.
/// </summary>
public static class Json
{
    static readonly Lazy<Dictionary<string, Type>> Classes = new(FindClasses);

    public static string Write(object x) => Encoding.UTF8.GetString(Bytes(x));

    /// <summary>The object's JSON as UTF-8.</summary>
    public static byte[] Bytes(object x) => JsonFieldWriter.Write(x);

    /// <summary>Keys that are missing leave what the constructor set.</summary>
    /// <exception cref="JsonException">The text isn't JSON.</exception>
    public static T Read<T>(string text)
    {
        using var document = JsonDocument.Parse(text);
        return (T)JsonFieldReader.Lenient.Read(document.RootElement, typeof(T), null)!;
    }

    /// <summary>For what comes from outside: none unless it is JSON and every value is of the kind of its field. Logs nothing.</summary>
    public static T? ReadExactly<T>(string text) where T : class
    {
        try
        {
            using var document = JsonDocument.Parse(text);
            return (T?)JsonFieldReader.Strict.Read(document.RootElement, typeof(T), null);
        }
        catch (Exception e) when (e is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Fills an existing object. Text that isn't JSON changes nothing.</summary>
    /// <exception cref="JsonException">The text isn't JSON.</exception>
    public static void ReadInto(string text, object target)
    {
        using var document = JsonDocument.Parse(text);
        JsonFieldReader.Lenient.Read(document.RootElement, target.GetType(), target);
    }

    /// <summary>The class that a stored text names; null unless it is marked as stored.</summary>
    public static Type? Class(string fullName) => Classes.Value.GetValueOrDefault(fullName);

    /// <summary>What is written of that class: the key and the type of each field, in order.</summary>
    public static IEnumerable<(string Key, Type Type)> Keys(Type type)
    {
        var fields = JsonFields.Of(type);
        for (var i = 0; i < fields.Fields.Length; i++) yield return (fields.Names[i].Value, fields.Fields[i].FieldType);
    }

    static Dictionary<string, Type> FindClasses()
    {
        var found = new Dictionary<string, Type>();
        var engine = typeof(Json).Assembly.GetName().Name;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!Array.Exists(assembly.GetReferencedAssemblies(), x => x.Name == engine)) continue;
            foreach (var type in assembly.GetTypes())
                if (type.IsDefined(typeof(StoredAttribute), inherit: false))
                    found.TryAdd(type.FullName!, type);
        }

        return found;
    }
}
