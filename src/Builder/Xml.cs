using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Builder;

/// <summary>Writes elements in the form that templates and data assets have.</summary>
static class Xml
{
    /// <param name="name">Of the element.</param>
    /// <param name="attributes">Those without a value are left out.</param>
    public static XElement Element(string name, params (string Name, object? Value)[] attributes) =>
        new(name, attributes.Where(a => a.Value is not null).Select(a => new XAttribute(a.Name, Text(a.Value!))));

    /// <summary>The members of an anonymous object are its attributes; empty ones are left out.</summary>
    public static XElement Of(string name, object? fields = null, params object?[] children) =>
        Element(name, [.. (fields?.GetType().GetProperties() ?? []).Select(x => (x.Name, x.GetValue(fields))).Where(x => x.Item2 is not "")]).With(children);

    public static XElement With(this XElement element, params object?[] children)
    {
        element.Add(children);
        return element;
    }

    static string Text(object value) => value switch
    {
        string text => text,
        bool flag => flag ? "true" : "false",
        float number => (MathF.Round(number, 3) + 0).ToString(),
        Vector2 v => $"{Text(v.X)} {Text(v.Y)}",
        Vector3 v => $"{Text(v.X)} {Text(v.Y)} {Text(v.Z)}",
        Rect rect => $"{Text(rect.Min)} {Text(rect.Size)}",
        System.Collections.IEnumerable items => string.Join("; ", items.Cast<object>().Select(Text)),
        _ => value.ToString()!,
    };
}
