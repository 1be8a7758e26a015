using System.Reflection;

namespace Brisvale.Engine;

/// <summary>Calls methods by name: messages between components, clip events, bindings in templates.</summary>
static class Messages
{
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
            return true;
        }
    }

    /// <summary>The same, but an error reaches the caller.</summary>
    public static bool Call(Component target, string name, object? arg)
    {
        if (Find(target.GetType(), name) is not { } method) return false;
        var result = method.Invoker.Invoke(target, method.Arguments(arg));
        if (result is Steps steps && target is Behaviour behaviour) Routine.StartUnheld(behaviour, steps);
        return true;
    }

    public static bool Has(Type type, string name) => Find(type, name) is not null;

    static Method? Find(Type type, string name)
    {
        if (Known.TryGetValue((type, name), out var method)) return method;
        return Known[(type, name)] = Look(type, name);
    }

    static Method? Look(Type type, string name)
    {
        const BindingFlags own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        for (var t = type; t != null; t = t.BaseType)
        {
            MethodInfo? best = null;
            foreach (var member in t.GetMember(name, MemberTypes.Method, own))
            {
                var method = (MethodInfo)member;
                if (method.ContainsGenericParameters || method.GetParameters().Length > 1) continue;
                if (best is null || method.GetParameters().Length > best.GetParameters().Length) best = method;
            }

            if (best is not null) return new Method(best);
        }

        return null;
    }

    sealed class Method
    {
        public readonly MethodInvoker Invoker;
        readonly Type? parameter;
        readonly object? missing;

        public Method(MethodInfo info)
        {
            Invoker = MethodInvoker.Create(info);
            if (info.GetParameters() is not [var first]) return;
            parameter = first.ParameterType;
            missing = first.HasDefaultValue ? first.DefaultValue
                : parameter.IsValueType ? Activator.CreateInstance(parameter) : null;
        }

        /// <summary>A spare argument is dropped, a missing one is the default.</summary>
        public Span<object?> Arguments(object? arg)
        {
            if (parameter is null) return default;
            return new[] { arg is null ? missing : Fit(arg) };
        }

        object? Fit(object arg)
        {
            if (parameter!.IsInstanceOfType(arg)) return arg;
            if (arg is IConvertible && parameter.IsPrimitive)
                return Convert.ChangeType(arg, parameter, System.Globalization.CultureInfo.InvariantCulture);
            if (parameter.IsEnum) return arg is string text ? Enum.Parse(parameter, text) : Enum.ToObject(parameter, arg);
            return missing;
        }
    }
}
