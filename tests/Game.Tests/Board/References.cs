/*
 * Walks everything reachable from App.Current by reflection and names the field through which each
 * wanted object is still held. To keeps a stack of objects to visit, each with the field that led
 * there, and PartsOf supplies the items of an array or the instance fields of an object.
 */
using System.Reflection;

namespace Brisvale.Game.Tests;

/// <summary>Finds out who still refers to destroyed objects.</summary>
static class References
{
    /// <summary>
    /// DeclaredOnly goes with the climb through BaseType in PartsOf: GetFields leaves out the
    /// private fields of base classes, and without the flag inherited public ones would come twice.
    /// </summary>
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.DeclaredOnly;

    /// <summary>The fields that lead from the running app to one of them. What is gone itself, or waits as a spare, isn't followed.</summary>
    public static List<string> To(HashSet<object> wanted)
    {
        var found = new List<string>();
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var open = new Stack<(object Value, string Field)>([(App.Current, "app")]);
        while (open.TryPop(out var next))
        {
            var (value, from) = next;
            if (wanted.Contains(value)) found.Add(from);
            // The test for wanted objects comes first, so one that is already destroyed is still
            // reported, once for each reference to it.
            if (value is Spares or MemberInfo or Assembly or string or System.Reflection.Pointer || EngineObject.IsAbsent(value) || !seen.Add(value)) continue;
            foreach (var (part, field) in PartsOf(value, from))
                if (part is not null && !part.GetType().IsPrimitive)
                    open.Push((part, field));
        }

        return found;
    }

    static IEnumerable<(object? Value, string Field)> PartsOf(object value, string from)
    {
        if (value is Array array)
        {
            if (array.GetType().GetElementType()!.IsPrimitive) yield break;
            foreach (var item in array) yield return (item, from);
        }

        // Fields of core library types keep the name they were reached by, so an item in a list is
        // reported under the field that holds the list.
        for (var type = value.GetType(); type is not null; type = type.BaseType)
            foreach (var field in type.GetFields(Own))
                yield return (field.GetValue(value), type.Assembly == typeof(object).Assembly ? from : $"{type.Name}.{field.Name}");
    }
}
