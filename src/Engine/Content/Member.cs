using System.Reflection;

namespace Brisvale.Engine;

/// <summary>A field or property that templates set and copies take over.</summary>
sealed class Member
{
    readonly PropertyInfo? property;

    public Member(string name, FieldInfo field)
    {
        Name = name;
        Field = field;
        Type = field.FieldType;
    }

    public Member(PropertyInfo property)
    {
        Name = property.Name;
        this.property = property;
        Type = property.PropertyType;
    }

    public string Name { get; }

    public Type Type { get; }

    /// <summary>Null for a property with code.</summary>
    public FieldInfo? Field { get; }

    /// <summary>Its list or signal stays the same object; only what is in it changes.</summary>
    public bool IsFixed => Field is { IsInitOnly: true };

    /// <summary>Copies take over the value as it is.</summary>
    public bool IsShared => Field != null && Field.IsDefined(typeof(SharedAttribute));

    public object? Get(object x) => Field != null ? Field.GetValue(x) : property!.GetValue(x);

    public void Set(object x, object? value)
    {
        if (Field != null) Field.SetValue(x, value);
        else property!.SetValue(x, value);
    }
}
