namespace Brisvale.Game;

/// <summary>
/// Stores a list whose items are of different classes: each with the name of its class and its own JSON text.
/// Only classes marked as stored are made again, because a save may come from anywhere.
/// </summary>
public static class SerializationHelper
{
    public static JSONSerializedElement nullElement => default;

    public static JSONSerializedElement Serialize<T>(T item)
    {
        if (item is null) throw new ArgumentNullException(nameof(item), "Can not serialize null element");
        return new JSONSerializedElement
        {
            typeInfo = new TypeSerializationInfo { fullName = GetTypeSerializableAsString(item.GetType()) },
            JSONnodeData = Json.Write(item),
        };
    }

    /// <summary>An item that can't be stored is logged and left out.</summary>
    public static List<JSONSerializedElement> Serialize<T>(IEnumerable<T>? list)
    {
        var result = new List<JSONSerializedElement>();
        SerializeNoAlloc(list, ref result);
        return result;
    }

    /// <summary>Fills the list that is there.</summary>
    public static void SerializeNoAlloc<T>(IEnumerable<T>? list, ref List<JSONSerializedElement> result) =>
        Convert(list, Serialize, ref result);

    /// <summary>None when the class that it names is no T.</summary>
    public static T? Deserialize<T>(JSONSerializedElement item, params object[] constructorArgs) where T : class
    {
        if (!item.typeInfo.IsValid() || string.IsNullOrEmpty(item.JSONnodeData))
            throw new ArgumentException($"Can not deserialize {item}, it is invalid");
        var type = GetTypeFromSerializedString(item.typeInfo)
            ?? throw new ArgumentException($"Can not deserialize ({item.typeInfo.fullName}), type is invalid");
        if (!typeof(T).IsAssignableFrom(type)) return null;
        var made = Make(type, constructorArgs);
        Json.ReadInto(item.JSONnodeData, made);
        return (T)made;
    }

    /// <summary>An item that can't be read is logged and left out.</summary>
    public static List<T?> Deserialize<T>(IEnumerable<JSONSerializedElement>? list, params object[] constructorArgs) where T : class
    {
        var result = new List<T?>();
        DeserializeNoAlloc(list, ref result, constructorArgs);
        return result;
    }

    /// <summary>Fills the list that is there.</summary>
    public static void DeserializeNoAlloc<T>(IEnumerable<JSONSerializedElement>? list, ref List<T?> result, params object[] constructorArgs) where T : class =>
        Convert(list, item => Deserialize<T>(item, constructorArgs), ref result);

    public static string GetTypeSerializableAsString(Type type) => type.FullName!;

    /// <summary>None for a class that isn't marked as stored.</summary>
    public static Type? GetTypeFromSerializedString(TypeSerializationInfo typeInfo) =>
        typeInfo.IsValid() ? Json.Class(typeInfo.fullName) : null;

    static object Make(Type type, object[] constructorArgs)
    {
        try
        {
            return Activator.CreateInstance(type, constructorArgs)!;
        }
        catch (Exception e)
        {
            throw new ArgumentException($"Could not construct instance of: {type}", e);
        }
    }

    static void Convert<TFrom, TTo>(IEnumerable<TFrom>? list, Func<TFrom, TTo> convert, ref List<TTo> result)
    {
        if (list is null)
        {
            result = [];
            return;
        }

        result.Clear();
        foreach (var item in list)
        {
            try
            {
                result.Add(convert(item));
            }
            catch (Exception e)
            {
                Log.Error($"{e.Message}: {item}");
            }
        }
    }

    public struct TypeSerializationInfo
    {
        /// <summary>With its namespace; a nested class follows its outer one after a plus.</summary>
        public string fullName;

        public readonly bool IsValid() => !string.IsNullOrEmpty(fullName);
    }

    public struct JSONSerializedElement
    {
        public TypeSerializationInfo typeInfo;
        public string JSONnodeData;

        public override readonly string ToString() => $"{typeInfo.fullName} {JSONnodeData}";
    }
}
