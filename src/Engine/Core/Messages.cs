/*
 * Runs a component's method by name through reflection, with at most one argument. Send and Call
 * both get the method from Find, which asks the Known cache and on a miss lets Look search the
 * class and its bases. The Method it yields holds a ready invoker and fits the argument to the
 * parameter before the call.
 */
using System.Reflection;

namespace Brisvale.Engine;

/// <summary>Calls methods by name: messages between components, clip events, bindings in templates.</summary>
static class Messages
{
    /// <summary>
    /// Keyed by the runtime type. A failed search is kept as null, so it isn't repeated.
    /// </summary>
    static readonly Dictionary<(Type, string), Method?> Known = [];

    /// <summary>False when the component has no such method. An error there is logged.</summary>
    public static bool Send(Component target, string name, object? arg)
    {
        if (target.gone) return false;
        try
        {
            return Call(target, name, arg);
        }
        catch (Exception e)
        {
            Log.Exception(e, target);
            // An error still counts as an answer, so SceneObject.Send doesn't also report that
            // nobody answers.
            return true;
        }
    }

    /// <summary>False when the component has no such method. An error there reaches the caller.</summary>
    public static bool Call(Component target, string name, object? arg)
    {
        if (Find(target.GetType(), name) is not { } method) return false;
        var result = method.Invoker.Invoke(target, method.Arguments(arg));
        // A method that returns Steps is started as a routine of its behaviour; on any other
        // component the result is dropped.
        if (result is Steps steps && target is Behaviour behaviour) Routine.StartUnheld(behaviour, steps);
        return true;
    }

    public static bool Has(Type type, string name) => Find(type, name) is not null;

    /// <summary>What the method of that name is given; none for one without a parameter.</summary>
    public static Type? Takes(Type type, string name) => Find(type, name)?.Parameter;

    static Method? Find(Type type, string name)
    {
        if (Known.TryGetValue((type, name), out var method)) return method;
        return Known[(type, name)] = Look(type, name);
    }

    static Method? Look(Type type, string name)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        // Goes from the class to its bases one level at a time, which also finds private methods
        // of a base. The nearest class with a fit method wins, whatever its bases offer.
        for (var t = type; t != null; t = t.BaseType)
        {
            MethodInfo? best = null;
            foreach (var member in t.GetMember(name, MemberTypes.Method, own))
            {
                var method = (MethodInfo)member;
                if (method.ContainsGenericParameters || method.GetParameters().Length > 1) continue;
                // Of Hit() and Hit(int) in one class, Hit(int) is taken; between equals the first
                // found stays.
                if (best is null || method.GetParameters().Length > best.GetParameters().Length) best = method;
            }

            if (best is not null) return new Method(best);
        }

        return null;
    }

    sealed class Method
    {
        public readonly MethodInvoker Invoker;
        public readonly Type? Parameter;
        readonly object? missing;

        public Method(MethodInfo info)
        {
            Invoker = MethodInvoker.Create(info);
            if (info.GetParameters() is not [var first]) return;
            Parameter = first.ParameterType;
            missing = first.HasDefaultValue ? first.DefaultValue
                : Parameter.IsValueType ? Activator.CreateInstance(Parameter) : null;
        }

        /// <summary>A spare argument is dropped, a missing one is the default.</summary>
        public Span<object?> Arguments(object? arg)
        {
            if (Parameter is null) return default;
            return new[] { arg is null ? missing : Fit(arg) };
        }

        /// <summary>
        /// An int 5 for a float parameter becomes 5f, and a string for an enum is parsed by name.
        /// Text that can't be converted throws; an object of an unrelated class is replaced by the
        /// default.
        /// </summary>
        object? Fit(object arg)
        {
            if (Parameter!.IsInstanceOfType(arg)) return arg;
            if (arg is IConvertible && Parameter.IsPrimitive)
                return Convert.ChangeType(arg, Parameter, System.Globalization.CultureInfo.InvariantCulture);
            if (Parameter.IsEnum) return arg is string text ? Enum.Parse(Parameter, text) : Enum.ToObject(Parameter, arg);
            return missing;
        }
    }
}
