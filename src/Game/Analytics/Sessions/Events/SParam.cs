// The game sends no session events: this is for a back office that wants them.
namespace Backoffice.SessionData;

/// <summary>A whole number, a fraction or a text.</summary>
public readonly record struct SParam(int intValue, float floatValue, string? stringValue, SParam.ValueType type)
{
    public enum ValueType
    {
        @int = 0,
        @string = 1,
        @float = 2,
    }

    public static implicit operator SParam(int value) => new(value, 0, "", ValueType.@int);

    public static implicit operator SParam(float value) => new(0, value, "", ValueType.@float);

    public static implicit operator SParam(string value) => new(0, 0, value, ValueType.@string);

    public void WriteInto(JsonTree target, string name) => _ = type switch
    {
        ValueType.@string => target.Add(name, stringValue),
        ValueType.@float => target.Add(name, floatValue),
        _ => target.Add(name, intValue),
    };
}
