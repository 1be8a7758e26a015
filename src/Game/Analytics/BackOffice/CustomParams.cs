using System.Globalization;
using System.Text;

namespace BackOfficeSDK;

/// <summary>The parameters of an event, each kind in the order of adding. Only the three texts go into a file.</summary>
public sealed class CustomParams
{
    const string End = "@@";

    static long made;

    public string strMapDuble = "";
    public string strMapString = "";
    public string strMapLong = "";

    readonly OrderedDictionary<string, double> mapDouble = [];
    readonly OrderedDictionary<string, string?> mapString = [];
    // PERF: most parameters are these; growing step by step was the larger part of putting an event together.
    readonly OrderedDictionary<string, long> mapLong = new(capacity: 23);

    /// <summary>Later events have higher ones.</summary>
    internal long Number { get; set; } = ++made;

    public int Size => mapDouble.Count + mapString.Count + mapLong.Count;

    public OrderedDictionary<string, double> DoubleMap() => mapDouble;

    public OrderedDictionary<string, long> LongMap() => mapLong;

    public OrderedDictionary<string, string?> StringMap() => mapString;

    public void PutInt(string key, int value) => mapLong[key] = value;

    public void PutLong(string key, long value) => mapLong[key] = value;

    public void PutBool(string key, bool value) => mapLong[key] = value ? 1 : 0;

    public void PutDouble(string key, double value) => mapDouble[key] = value;

    public void PutString(string key, string? value) => mapString[key] = value;

    public int GetInt(string key) => (int)GetLong(key);

    public long GetLong(string key) => mapLong.GetValueOrDefault(key);

    public bool GetBool(string key) => GetLong(key) == 1;

    public double GetDouble(string key) => mapDouble.GetValueOrDefault(key);

    public string? GetString(string key) => mapString.GetValueOrDefault(key);

    public bool ContainsInt(string key) => ContainsLong(key);

    public bool ContainsBool(string key) => ContainsLong(key);

    public bool ContainsLong(string key) => mapLong.ContainsKey(key);

    public bool ContainsDouble(string key) => mapDouble.ContainsKey(key);

    public bool ContainsString(string key) => mapString.ContainsKey(key);

    /// <summary>A line for each entry.</summary>
    public static string MapToString<T>(OrderedDictionary<string, T> map) => Text(map, "=", "\n");

    /// <summary>As the server gets a map.</summary>
    public static string UploadText<T>(OrderedDictionary<string, T> map) => map.Count == 0 ? "" : Text(map, ":", ",")[..^1];

    /// <summary>Brings the three texts up to date.</summary>
    public void Serialize()
    {
        strMapDuble = Text(mapDouble, ";", End);
        strMapString = Text(mapString, "@;", End);
        strMapLong = Text(mapLong, ";", End);
    }

    /// <summary>Adds what the three texts hold; false when it had to stop at something that makes no sense.</summary>
    public bool DeSerialize() =>
        Read(strMapDuble, ";", (key, value) => float.TryParse(value, CultureInfo.InvariantCulture, out var x) && mapDouble.TryAdd(key, x))
        && Read(strMapString, "@;", (key, value) => mapString.TryAdd(key, value))
        && Read(strMapLong, ";", (key, value) => long.TryParse(value, CultureInfo.InvariantCulture, out var x) && mapLong.TryAdd(key, x));

    static bool Read(string? text, string mark, Func<string, string, bool> add)
    {
        foreach (var item in (text ?? "").Split(End).AsSpan()[..^1])
            if (item.Split(mark) is not [var key, var value, ..] || !add(key, value))
                return false;
        return true;
    }

    static string Text<T>(OrderedDictionary<string, T> map, string mark, string end)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in map)
        {
            text.Append(key).Append(mark);
            if (value is double number) text.Append(CultureInfo.InvariantCulture, $"{number:G15}");
            else text.Append(CultureInfo.InvariantCulture, $"{value}");
            text.Append(end);
        }

        return text.ToString();
    }
}
