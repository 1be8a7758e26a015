using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Brisvale.Engine;

/// <summary>Copies trees of objects, living ones and templates, with the values of now.</summary>
static class Cloning
{
    static readonly Func<object, object> Shallow =
        typeof(object).GetMethod("MemberwiseClone", BindingFlags.Instance | BindingFlags.NonPublic)!.CreateDelegate<Func<object, object>>();

    /// <summary>Answers for structures; copiers are compiled on another thread.</summary>
    static readonly ConcurrentDictionary<Type, bool> Plain = new();

    /// <summary>Records copied by the clone under way, since several may refer to one.</summary>
    static readonly Dictionary<object, object> Records = new(ReferenceEqualityComparer.Instance);

    /// <param name="source">What is copied.</param>
    /// <param name="parent">The copy's parent.</param>
    /// <param name="at">Its place in the world.</param>
    /// <param name="spare">A destroyed tree of the same shape, whose parts serve again.</param>
    public static T Clone<T>(T source, Transform? parent, Vector3? at, SceneObject? spare = null) where T : EngineObject
    {
        if (source == null) throw new ArgumentNullException(nameof(source), "an absent object can't be copied");
        var top = source switch
        {
            SceneObject x => x,
            Component component => component.host,
            _ => throw new ArgumentException($"{source} is neither an object nor a component; copy it with its own Copy"),
        };

        T copy;
        SceneObject root;
        try
        {
            spare?.Transform.ForgetParent();
            root = spare is null ? Shape(top, null) : Reshape(top, spare);
            copy = (T)source.twin!;
            CopyValues(top);
        }
        finally
        {
            Forget(top);
            Records.Clear();
        }

        if (parent != null) root.Transform.Attach(parent);
        if (at is { } position) root.Transform.Position = position;
        Life.Begin(root);
        return copy;
    }

    /// <summary>Inside the tree that is being copied the copy's own part, else the same object.</summary>
    public static T? Twin<T>(T? x) where T : EngineObject => x is null || x.gone ? null : (T)(x.twin ?? x);

    /// <summary>A value for the copy: lists and records of its own, references that lead into itself.</summary>
    /// <param name="value">That of the source.</param>
    /// <param name="old">What the copy had from its constructor.</param>
    public static object? Value(object? value, object? old)
    {
        switch (value)
        {
            case null:
                return null;
            case EngineObject x:
                return Twin(x);
            case string:
                return value;
            case IBindable signal:
                return Rebind(signal, (IBindable?)old ?? (IBindable)Activator.CreateInstance(value.GetType())!);
            case var state when IsState(state.GetType()):
                return old;
            case Array array:
                var items = (Array)array.Clone();
                if (array.Rank == 1 && !IsPlain(array.GetType().GetElementType()!))
                    for (var i = 0; i < items.Length; i++)
                        items.SetValue(Value(items.GetValue(i), null), i);
                return items;
            case IList or IDictionary when value.GetType().GetConstructor([]) != null:
                var copy = Activator.CreateInstance(value.GetType())!;
                Refill(value, copy);
                return copy;
        }

        var type = value.GetType();
        if (IsPlain(type)) return value;
        return type.IsValueType || IsRecord(type) ? CopyRecord(value, type) : value;
    }

    /// <summary>What an object does at the moment; a copy begins without it.</summary>
    public static bool IsState(Type type) =>
        typeof(Delegate).IsAssignableFrom(type) || typeof(IEnumerator).IsAssignableFrom(type) || typeof(IEnding).IsAssignableFrom(type) ||
        type == typeof(Counter) || type == typeof(Routine) || type == typeof(Hold);

    /// <summary>Lists, maps and signals: the object may stay, and only what is in it changes.</summary>
    public static bool IsFilled(Type type) =>
        typeof(IList).IsAssignableFrom(type) && !type.IsArray || typeof(IDictionary).IsAssignableFrom(type) || typeof(IBindable).IsAssignableFrom(type);

    /// <summary>A list whose items are copied as they are.</summary>
    public static List<T>? Items<T>(List<T>? list) => list == null ? null : [.. list];

    /// <summary>An array whose items are copied as they are.</summary>
    public static T[]? Items<T>(T[]? array) => array == null || array.Length == 0 ? array : (T[])array.Clone();

    /// <summary>An array of objects or components, each as by <see cref="Twin{T}"/>. A renewed part brings its array along.</summary>
    public static T?[]? Twins<T>(T?[]? array, T?[]? old) where T : EngineObject
    {
        if (array is null) return null;
        var twins = old?.Length == array.Length ? old : new T?[array.Length];
        for (var i = 0; i < twins.Length; i++) twins[i] = Twin(array[i]);
        return twins;
    }

    /// <summary>Puts a copy of what is in one list or map into the other.</summary>
    public static void Refill(object? from, object? to)
    {
        if (from is IList list && to is IList items)
        {
            items.Clear();
            foreach (var x in list) items.Add(Value(x, null));
        }
        else if (from is IDictionary map && to is IDictionary entries)
        {
            entries.Clear();
            foreach (DictionaryEntry x in map) entries[Value(x.Key, null)!] = Value(x.Value, null);
        }
        else if (from is IBindable signal && to is IBindable bound)
        {
            Rebind(signal, bound);
        }
    }

    /// <summary>Nothing in it can refer to an object, so it is copied as it is.</summary>
    public static bool IsPlain(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string)) return true;
        return type.IsValueType && Plain.GetOrAdd(type, static x => HasPlainFields(x));
    }

    static bool HasPlainFields(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (!IsPlain(field.FieldType))
                return false;
        return true;
    }

    static SceneObject Shape(SceneObject source, Transform? parent)
    {
        var transform = source.Transform.GetType() == typeof(Transform)
            ? new Transform()
            : (Transform)Activator.CreateInstance(source.Transform.GetType(), nonPublic: true)!;
        // PERF: lists of just the size that is needed; every chip that drops in is a copy.
        var copy = SceneObject.Asleep(source.Name, transform, parent, source.components.Count);
        transform.children.Capacity = source.Transform.ChildCount;
        copy.activeSelf = source.activeSelf;
        copy.Layer = source.Layer;
        source.twin = copy;
        source.Transform.twin = transform;
        var components = source.components;
        for (var i = 1; i < components.Count; i++)
            if (!components[i].selfDoomed)
                components[i].twin = copy.AddAsleep(components[i].GetType());
        foreach (var child in source.Transform.children)
            if (!child.host.selfDoomed)
                Shape(child.host, transform);
        return copy;
    }

    static SceneObject Reshape(SceneObject source, SceneObject spare)
    {
        spare.Renew(source);
        source.twin = spare;
        for (var i = 0; i < source.components.Count; i++) source.components[i].twin = spare.RenewComponent(i);
        for (var i = 0; i < source.Transform.ChildCount; i++) Reshape(source.Transform.children[i].host, spare.Transform.children[i].host);
        return spare;
    }

    static void CopyValues(SceneObject source)
    {
        foreach (var component in source.components)
            if (component.twin != null)
                FieldCopier.Of(component.GetType()).Copy(component, component.twin);
        foreach (var child in source.Transform.children)
            if (child.host.twin != null)
                CopyValues(child.host);
    }

    static void Forget(SceneObject source)
    {
        source.twin = null;
        foreach (var component in source.components) component.twin = null;
        foreach (var child in source.Transform.children) Forget(child.host);
    }

    static IBindable Rebind(IBindable from, IBindable to)
    {
        var bindings = new Binding[from.Bindings.Count];
        for (var i = 0; i < bindings.Length; i++) bindings[i] = from.Bindings[i].ForCopy();
        to.Bind(bindings);
        return to;
    }

    /// <summary>What templates can write is copied; anything else belongs to the game and is shared.</summary>
    static bool IsRecord(Type type) =>
        type.Namespace?.StartsWith("System", StringComparison.Ordinal) != true &&
        type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) != null;

    static object CopyRecord(object source, Type type)
    {
        if (Records.TryGetValue(source, out var known)) return known;
        var copy = Shallow(source);
        if (!type.IsValueType) Records[source] = copy;
        for (var t = type; t != null; t = t.BaseType)
            foreach (var field in t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                if (!IsPlain(field.FieldType))
                    field.SetValue(copy, Value(field.GetValue(source), null));
        return copy;
    }
}
