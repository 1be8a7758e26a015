namespace Brisvale.Game;

/// <summary>Members of a request that are left out when they have nothing to say.</summary>
public static class JSONExtensions
{
    public static JsonTree AddFieldIfNotZero(this JsonTree json, string name, int value) => value != 0 ? json.Add(name, value) : json;

    public static JsonTree AddFieldIfNotZero(this JsonTree json, string name, float value) => value != 0 ? json.Add(name, value) : json;

    public static JsonTree AddFieldIfTrue(this JsonTree json, string name, bool value) => value ? json.Add(name, true) : json;

    public static JsonTree AddFieldIfNotNullAndNotEmpty(this JsonTree json, string name, string? value) =>
        string.IsNullOrEmpty(value) ? json : json.Add(name, value);
}
