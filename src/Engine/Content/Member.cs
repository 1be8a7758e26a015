using System.Reflection;

namespace Brisvale.Engine;

/// <summary>A field or property that templates set and copies take over.</summary>
sealed class Member
{
    public Member(string name, FieldInfo field)
    {
        Name = name;
        Field = field;
        Type = field.FieldType;
        IsShared = field.IsDefined(typeof(SharedAttribute));
        Names = field.GetCustomAttribute<NamesAttribute>()?.Kind;
        Bounds = field.GetCustomAttribute<WithinAttribute>();
    }

    public Member(PropertyInfo property)
    {
        Name = property.Name;
        Property = property;
        Type = property.PropertyType;
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>Null for a property with code.</summary>
    public FieldInfo? Field { get; }

    /// <summary>Null for a field.</summary>
    public PropertyInfo? Property { get; }

    /// <summary>Its list or signal stays the same object; only what is in it changes.</summary>
    public bool IsFixed => Field is { IsInitOnly: true };

    /// <summary>Copies take over the value as it is.</summary>
    public bool IsShared { get; }

    /// <summary>Of what its text has to be the name; null for any text.</summary>
    public Type? Names { get; }

    /// <summary>Null for any number.</summary>
    public WithinAttribute? Bounds { get; }

    public object? Get(object x) => Field != null ? Field.GetValue(x) : Property!.GetValue(x);

    public void Set(object x, object? value)
    {
        if (Field != null) Field.SetValue(x, value);
        else Property!.SetValue(x, value);
    }
}
