/*
 * Brings an existing object into line with another by going through the members that MemberTable
 * lists for their class. A copier is kept per class, and its call count decides when a pool thread
 * builds a delegate that takes the place of the loop. Whether a call takes the loop or the
 * delegate depends on timing, so the cases in the plain Copy and in Step have to lead to the same
 * result; change them together.
 */
using System.Linq.Expressions;
using System.Reflection;
using System.Threading;

namespace Brisvale.Engine;

/// <summary>Copies the fields of one class from an object to its new counterpart.</summary>
// PERF: compiled, a copy is ten times as fast. That takes half a millisecond for a class and more for the first, so only what
// is copied often is compiled, on another thread; until then the plain way does the same.
sealed class FieldCopier(Type type)
{
    const int CompileAfter = 10;

    static readonly Dictionary<Type, FieldCopier> Known = [];

    readonly IReadOnlyList<Member> members = MemberTable.Of(type).All;
    /// <summary>
    /// Null until the pool thread hands over the finished delegate; volatile lets the copying
    /// thread see it complete.
    /// </summary>
    volatile Action<object, object>? compiled;
    int copies;

    public static FieldCopier Of(Type type)
    {
        if (!Known.TryGetValue(type, out var copier)) Known[type] = copier = new FieldCopier(type);
        return copier;
    }

    public void Copy(object from, object to)
    {
        // Equality queues the work at the tenth call and not again at the eleventh; calls go on in
        // the plain way until the delegate is there.
        if (++copies == CompileAfter) ThreadPool.UnsafeQueueUserWorkItem(x => x.compiled = x.Compile(), this, preferLocal: false);
        if (compiled is { } copy) copy(from, to);
        else
            foreach (var member in members)
                Copy(member, from, to);
    }

    static void Copy(Member member, object from, object to)
    {
        // A read-only field keeps its object, so that is refilled in place. For a value type the
        // old value is of no use to Cloning.Value, and null saves boxing it.
        if (member.IsShared) member.Set(to, member.Get(from));
        else if (member.IsFixed) Cloning.Refill(member.Get(from), member.Get(to));
        else member.Set(to, Cloning.Value(member.Get(from), member.Type.IsValueType ? null : member.Get(to)));
    }

    Action<object, object> Compile()
    {
        var source = Expression.Parameter(typeof(object));
        var target = Expression.Parameter(typeof(object));
        var from = Expression.Variable(type);
        var to = Expression.Variable(type);
        var steps = new List<Expression>
        {
            Expression.Assign(from, Expression.Convert(source, type)),
            Expression.Assign(to, Expression.Convert(target, type)),
        };
        foreach (var member in members) steps.Add(Step(member, from, to));
        return Expression.Lambda<Action<object, object>>(Expression.Block([from, to], steps), source, target).Compile();
    }

    static Expression Step(Member member, Expression from, Expression to)
    {
        if (member.Property is { CanWrite: true } property && IsShared(member.Type))
            return Expression.Assign(Expression.Property(to, property), Expression.Property(from, property));
        // Expression trees can't assign read-only fields, so these, and properties not handled
        // above, go through the plain copy.
        if (member.Field is not { IsInitOnly: false } field)
            return Expression.Call(((Action<Member, object, object>)Copy).Method, Expression.Constant(member), from, to);

        var value = Expression.Field(from, field);
        var old = Expression.Field(to, field);
        if (member.IsShared || IsShared(field.FieldType)) return Expression.Assign(old, value);
        // For a List<int> this calls Items with int as its type argument.
        if (ItemType(field.FieldType) is { } item && IsShared(item))
            return Expression.Assign(old, Expression.Call(typeof(Cloning), nameof(Cloning.Items), [item], value));
        if (field.FieldType.IsSZArray && field.FieldType.GetElementType() is { } part && typeof(EngineObject).IsAssignableFrom(part))
            return Expression.Assign(old, Expression.Call(typeof(Cloning), nameof(Cloning.Twins), [part], value, old));
        // Assets were handled above; what is left is scene objects, components and fields declared
        // as EngineObject itself.
        if (typeof(EngineObject).IsAssignableFrom(field.FieldType))
            return Expression.Assign(old, Expression.Call(typeof(Cloning), nameof(Cloning.Twin), [field.FieldType], value));

        // The look-up goes by name alone: a second public static Value would make it throw.
        var copy = typeof(Cloning).GetMethod(nameof(Cloning.Value), BindingFlags.Static | BindingFlags.Public)!;
        Expression before = field.FieldType.IsValueType ? Expression.Constant(null) : old;
        return Expression.Assign(old, Expression.Convert(Expression.Call(copy, Expression.Convert(value, typeof(object)), before), field.FieldType));
    }

    /// <summary>Numbers and the like, and assets such as sprites and materials, which never lie in a tree.</summary>
    static bool IsShared(Type type) =>
        Cloning.IsPlain(type) || type.IsSubclassOf(typeof(EngineObject)) && type != typeof(SceneObject) && !typeof(Component).IsAssignableFrom(type);

    /// <summary>
    /// Gives int for int[] and List&lt;int&gt;, but null for int[,], a dictionary or a class
    /// derived from List, which then take the general way.
    /// </summary>
    static Type? ItemType(Type type) =>
        type.IsSZArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;
}
