using System.Reflection;

namespace Brisvale.Engine;

/// <summary>Classes by the short names that content files use for them.</summary>
static class ContentTypes
{
    static readonly Dictionary<string, List<Type>> Known = [];
    static readonly HashSet<Assembly> Read = [];

    /// <summary>The one class of that name that can stand for the wanted one.</summary>
    /// <param name="name">Its short name or, where two share one, with the namespace.</param>
    /// <param name="wanted">A base class or an interface.</param>
    /// <param name="error">Why there is none.</param>
    public static Type? Find(string name, Type wanted, out string error)
    {
        error = "";
        var found = Look(name, wanted, ref error);
        if (found == null && error.Length == 0 && ReadNew()) found = Look(name, wanted, ref error);
        if (found == null && error.Length == 0) error = $"unknown class \"{name}\"";
        return found;
    }

    static Type? Look(string name, Type wanted, ref string error)
    {
        var dot = name.LastIndexOf('.');
        if (!Known.TryGetValue(name[(dot + 1)..], out var types)) return null;
        Type? found = null;
        foreach (var type in types)
        {
            if (!wanted.IsAssignableFrom(type) || dot > 0 && type.Namespace != name[..dot]) continue;
            if (found != null)
            {
                error = $"\"{name}\" may be {found.FullName} or {type.FullName}: write the namespace";
                return null;
            }

            found = type;
        }

        return found;
    }

    /// <summary>Takes in the assemblies that were loaded meanwhile; false when there are none.</summary>
    static bool ReadNew()
    {
        var engine = typeof(ContentTypes).Assembly;
        var any = false;
        // A program that names no class of the game in its own code hasn't loaded it yet.
        if (Read.Count == 0)
            foreach (var file in System.IO.Directory.GetFiles(AppContext.BaseDirectory, "Brisvale.*.dll"))
                Assembly.Load(System.IO.Path.GetFileNameWithoutExtension(file));

        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (assembly.IsDynamic || !Read.Add(assembly)) continue;
            if (assembly != engine && !Array.Exists(assembly.GetReferencedAssemblies(), x => x.Name == engine.GetName().Name)) continue;
            any = true;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || type.IsInterface || type.IsGenericTypeDefinition || type.IsEnum) continue;
                if (!Known.TryGetValue(type.Name, out var types)) Known[type.Name] = types = [];
                types.Add(type);
            }
        }

        return any;
    }
}
