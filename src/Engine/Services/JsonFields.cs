using System.Collections;
using System.Reflection;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Brisvale.Engine;

/// <summary>The fields of a class that are written to JSON, in order.</summary>
sealed class JsonFields
{
    static readonly Dictionary<Type, JsonFields> Known = [];

    public readonly FieldInfo[] Fields;
    public readonly JsonEncodedText[] Names;

    JsonFields(Type type)
    {
        var fields = new List<FieldInfo>();
        for (var t = type; t is not null && t != typeof(object); t = t.BaseType) fields.InsertRange(0, Own(t));
        Fields = [.. fields];
        // Vectors are written with small letters.
        var small = type.Namespace == "System.Numerics";
        // The odd letter in one key of the save shall stand there as it is.
        Names = Array.ConvertAll(Fields, f => JsonEncodedText.Encode(small ? f.Name.ToLowerInvariant() : f.Name, JavaScriptEncoder.UnsafeRelaxedJsonEscaping));
    }

    public static JsonFields Of(Type type)
    {
        lock (Known) return Known.TryGetValue(type, out var fields) ? fields : Known[type] = new JsonFields(type);
    }

    static List<FieldInfo> Own(Type type)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var fields = new List<FieldInfo>();
        foreach (var field in type.GetFields(own))
            if (IsStored(field) && CanStore(field.FieldType))
                fields.Add(field);
        // In the order in which they are declared.
        fields.Sort((a, b) => a.MetadataToken.CompareTo(b.MetadataToken));
        return fields;
    }

    static bool IsStored(FieldInfo field) =>
        field.IsPublic ? !field.IsDefined(typeof(NotStoredAttribute)) : field.IsDefined(typeof(StoredAttribute));

    static bool CanStore(Type type) =>
        !type.IsInterface && type != typeof(object) && !typeof(Delegate).IsAssignableFrom(type)
        && !typeof(IDictionary).IsAssignableFrom(type) && !typeof(EngineObject).IsAssignableFrom(type);
}
