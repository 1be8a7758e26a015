using System.Reflection;

namespace Brisvale.Engine;

/// <summary>A field or property that templates set and copies take over.</summary>
sealed class Member
{
    /// <summary>The class that is filled may have bounds of its own for a field of its base.</summary>
    public Member(string name, FieldInfo field, Type owner)
    {
        Name = name;
        Field = field;
        Type = field.FieldType;
        IsShared = field.IsDefined(typeof(SharedAttribute));
        Names = field.GetCustomAttribute<NamesAttribute>()?.Kind;
        IsUnique = field.IsDefined(typeof(UniqueAttribute));
        Entries = field.GetCustomAttribute<EntriesAttribute>()?.Least ?? 0;
        Bounds = owner.GetCustomAttribute<WithinAttribute>() is { } own && own.Of == name ? own : field.GetCustomAttribute<WithinAttribute>();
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

    /// <summary>Of what its text or number has to be the name; null for any.</summary>
    public Type? Names { get; }

    /// <summary>Tells the records of a list apart.</summary>
    public bool IsUnique { get; }

    /// <summary>How many its list needs.</summary>
    public int Entries { get; }

    /// <summary>Null for any number.</summary>
    public WithinAttribute? Bounds { get; }

    /// <summary>What is to be asked of its numbers can only be asked when all fields are set.</summary>
    public bool HasNumbersToCheck => Bounds != null || Names != null && Type != typeof(string);

    public object? Get(object x) => Field != null ? Field.GetValue(x) : Property!.GetValue(x);

    public void Set(object x, object? value)
    {
        if (Field != null) Field.SetValue(x, value);
        else Property!.SetValue(x, value);
    }
}
