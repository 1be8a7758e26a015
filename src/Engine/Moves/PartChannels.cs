/*
 * Turns a text such as "position.x" or "Class.field" into a channel that reads and writes one
 * number. Find first tries the fixed names of OfObjects, which work on the transform, and then the
 * components of the object, matched by class name. For a component's member, Compile builds the
 * two accessors from expression trees, and OfComponents keeps them by type and name. A write takes
 * its number from X of the Vector4.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Brisvale.Engine;

/// <summary>The single numbers that clips can change: parts of the transform, and numbers in components.</summary>
static class PartChannels
{
    const BindingFlags Public = BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase;

    /// <summary>
    /// The plain "scale" reads X alone but writes all three parts, while the longer names leave the
    /// other parts as they are.
    /// </summary>
    static readonly Dictionary<string, Channel> OfObjects = new()
    {
        ["position.x"] = new(x => Channel.Wide(Of(x).LocalPosition.X), (x, v) => Of(x).LocalPosition = Of(x).LocalPosition with { X = v.X }) { Part = PosePart.X },
        ["position.y"] = new(x => Channel.Wide(Of(x).LocalPosition.Y), (x, v) => Of(x).LocalPosition = Of(x).LocalPosition with { Y = v.X }) { Part = PosePart.Y },
        ["position.z"] = new(x => Channel.Wide(Of(x).LocalPosition.Z), (x, v) => Of(x).LocalPosition = Of(x).LocalPosition with { Z = v.X }) { Part = PosePart.Z },
        ["scale"] = new(x => Channel.Wide(Of(x).LocalScale.X), (x, v) => Of(x).LocalScale = new(v.X)) { Part = PosePart.Scale },
        ["scale.x"] = new(x => Channel.Wide(Of(x).LocalScale.X), (x, v) => Of(x).LocalScale = Of(x).LocalScale with { X = v.X }) { Part = PosePart.ScaleX },
        ["scale.y"] = new(x => Channel.Wide(Of(x).LocalScale.Y), (x, v) => Of(x).LocalScale = Of(x).LocalScale with { Y = v.X }) { Part = PosePart.ScaleY },
        ["scale.z"] = new(x => Channel.Wide(Of(x).LocalScale.Z), (x, v) => Of(x).LocalScale = Of(x).LocalScale with { Z = v.X }) { Part = PosePart.ScaleZ },
        ["angle"] = Channel.Turn,
        ["active"] = Channel.Active,
    };

    /// <summary>
    /// Null is kept as well, so a name that fits nothing in a type costs reflection only once.
    /// </summary>
    static readonly Dictionary<(Type, string), Channel?> OfComponents = [];

    /// <summary>Whether the name could fit any object: one of those above, or "Class.field".</summary>
    public static bool IsPossible(string of) => OfObjects.ContainsKey(of) || of.Length > 0 && char.IsUpper(of[0]) && of.Contains('.');

    /// <summary>None where a component has the value.</summary>
    public static Channel? OfObject(string of) => OfObjects.GetValueOrDefault(of);

    public static (EngineObject, Channel)? Find(Transform at, string of)
    {
        if (OfObjects.TryGetValue(of, out var channel)) return (at, channel);
        // Expects a name that IsPossible accepts, as slicing with −1 would throw. For
        // "Class.color.a" the dot is at 5, and the path "color.a" starts at 6.
        var dot = of.IndexOf('.');
        // The first component that has both the class and the member wins; one of the right class
        // without the member is passed over.
        foreach (var component in at.Host.components)
            if (!component.gone && IsA(component.GetType(), of.AsSpan(0, dot)) && Find(component.GetType(), of, dot + 1) is { } found)
                return (component, found);
        return null;
    }

    /// <summary>
    /// Base classes count too, so a clip that names a base class reaches the components derived
    /// from it. The name is compared without namespace and with exact case, unlike the member
    /// names.
    /// </summary>
    static bool IsA(Type? type, ReadOnlySpan<char> name)
    {
        for (; type != null; type = type.BaseType)
            if (name.SequenceEqual(type.Name))
                return true;
        return false;
    }

    static Channel? Find(Type type, string of, int start)
    {
        // PERF: nearly all of them fade pictures; that needs nothing compiled.
        if (typeof(ITinted).IsAssignableFrom(type) && of.AsSpan(start).Equals("color.a", StringComparison.OrdinalIgnoreCase)) return Channel.Fade;
        if (!OfComponents.TryGetValue((type, of), out var channel)) OfComponents[(type, of)] = channel = Compile(type, of[start..].Split('.'));
        return channel;
    }

    /// <summary>Reads and writes a field, or one part of a vector or colour in it.</summary>
    static Channel? Compile(Type type, string[] path)
    {
        // One part is a member that is itself a number, two are a member and a number inside it;
        // anything longer is refused.
        if (path.Length > 2 || Member(type, path[0]) is not { } member) return null;
        var x = Expression.Parameter(typeof(object));
        var v = Expression.Parameter(typeof(Vector4));
        var owner = Expression.MakeMemberAccess(Expression.Convert(x, type), member);
        var number = Expression.Field(v, nameof(Vector4.X));
        Expression read;
        Expression write;
        if (path.Length == 1)
        {
            if (!IsNumber(owner.Type)) return null;
            read = ToFloat(owner);
            write = Expression.Assign(owner, FromFloat(number, owner.Type));
        }
        else
        {
            if (Member(owner.Type, path[1]) is not { } part) return null;
            var copy = Expression.Variable(owner.Type);
            var field = Expression.MakeMemberAccess(copy, part);
            if (!IsNumber(field.Type)) return null;
            read = ToFloat(Expression.MakeMemberAccess(owner, part));
            // A property hands out a copy of a struct, so setting a part of it directly would be
            // lost. For "color.a" the whole colour is copied, its a is set, and the colour is
            // written back.
            write = Expression.Block([copy], Expression.Assign(copy, owner), Expression.Assign(field, FromFloat(number, field.Type)), Expression.Assign(owner, copy));
        }

        var wide = Expression.Call(typeof(Channel), nameof(Channel.Wide), null, read);
        return new Channel(Expression.Lambda<Func<object, Vector4>>(wide, x).Compile(), Expression.Lambda<Action<object?, Vector4>>(write, x, v).Compile());
    }

    /// <summary>
    /// Public instance members only, ignoring case; a property goes before a field of the same
    /// name.
    /// </summary>
    static MemberInfo? Member(Type type, string name) => (MemberInfo?)type.GetProperty(name, Public) ?? type.GetField(name, Public);

    static bool IsNumber(Type type) => type == typeof(float) || type == typeof(int) || type == typeof(bool);

    /// <summary>
    /// Expression.Convert knows no way from bool to float, so a condition gives 1 or 0.
    /// </summary>
    static Expression ToFloat(Expression value) => value.Type == typeof(bool)
        ? Expression.Condition(value, Expression.Constant(1f), Expression.Constant(0f))
        : Expression.Convert(value, typeof(float));

    /// <summary>
    /// A bool turns true only above 0.5, so a value going from 0 to 1 switches just past the
    /// middle. Whole numbers lose their fraction: 2.9 is written as 2.
    /// </summary>
    static Expression FromFloat(Expression number, Type type) => type == typeof(bool)
        ? Expression.GreaterThan(number, Expression.Constant(0.5f))
        : Expression.Convert(number, type);

    static Transform Of(object? x) => (Transform)x!;
}
