using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>Reads the assets whose parts stand directly below them: clips, puppets, state machines.</summary>
/// <param name="file">Named in errors.</param>
/// <param name="errors">Takes what can't be read; it is left out.</param>
sealed class AssetXml(string file, ICollection<ContentError> errors)
{
    /// <summary>Makes the record for a part of that name, or none where the owner has no such parts.</summary>
    public delegate object? Maker(object owner, string part);

    /// <summary>For makers: the new item of a list.</summary>
    public static T Add<T>(List<T> list, T item)
    {
        list.Add(item);
        return item;
    }

    public void Report(XObject place, string text) => errors.Add(ContentError.At(file, place, text));

    /// <summary>Each attribute to the field of its name; each child element to the record that is made for it.</summary>
    public void Fill(object target, XElement xml, Maker? make = null)
    {
        foreach (var attribute in xml.Attributes()) Set(target, attribute);
        foreach (var child in xml.Elements())
        {
            if (make?.Invoke(target, child.Name.LocalName) is { } part) Fill(part, child, make);
            else Report(child, $"<{xml.Name.LocalName}> has no part <{child.Name.LocalName}>");
        }
    }

    void Set(object target, XAttribute attribute)
    {
        if (target is EngineObject x && attribute.Name == "name")
        {
            x.Name = attribute.Value;
            return;
        }

        if (MemberTable.Of(target.GetType()).Find(attribute.Name.LocalName) is not { } member)
        {
            Report(attribute, $"{target.GetType().Name} has no \"{attribute.Name.LocalName}\"");
            return;
        }

        try
        {
            var value = Read(member.Type, attribute.Value);
            if (member.Bounds is { } bounds && !bounds.Holds(value!)) throw new FormatException($"{value} isn't from {bounds.Least} to {bounds.Most}");
            member.Set(target, value);
        }
        catch (FormatException e)
        {
            Report(attribute, $"{member.Name}: {e.Message}");
        }
    }

    static object? Read(Type type, string text)
    {
        if (type.GetElementType() is { } item && !Values.Knows(type))
        {
            var parts = text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
            var list = Array.CreateInstance(item, parts.Length);
            for (var i = 0; i < parts.Length; i++) list.SetValue(Read(item, parts[i]), i);
            return list;
        }

        if (!typeof(EngineObject).IsAssignableFrom(type)) return Values.Read(type, text);
        return Assets.Load(type, text) ?? throw new FormatException($"unknown {type.Name} \"{text}\"");
    }
}
