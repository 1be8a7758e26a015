using System.Reflection;

namespace Brisvale.Engine;

/// <summary>Reads all templates, scenes and data assets, and lists what is wrong in them.</summary>
public static class ContentCheck
{
    static readonly NullabilityInfoContext Nullability = new();

    /// <summary>Needs a running app.</summary>
    /// <param name="knows">Whether something of that class has that name.</param>
    public static List<ContentError> Run(Func<Type, string, bool> knows)
    {
        var found = new HashSet<ContentError>(Run(SourceIndex.Files, knows));
        new ContentLibrary(found) { Knows = knows }.ReadAssets();
        return [.. found];
    }

    internal static List<ContentError> Run(SourceIndex files, Func<Type, string, bool>? knows = null)
    {
        var found = new HashSet<ContentError>(files.Errors);
        new ContentLibrary(found) { Files = files, Knows = knows }.ReadObjects();
        return [.. found];
    }

    /// <summary>References that every template has to set, since their type says that they are always there.</summary>
    internal static void FindUnset(TemplateBuilder builder, ICollection<ContentError> into)
    {
        foreach (var (component, xml, scope) in builder.Written)
        {
            if (component.gone) continue;
            foreach (var member in MemberTable.Of(component.GetType()).All)
                if (typeof(EngineObject).IsAssignableFrom(member.Type) && IsNeeded(member) && EngineObject.IsAbsent(member.Get(component)))
                    into.Add(ContentError.At(scope.File, xml, $"{component.GetType().Name} needs \"{member.Name}\""));
        }
    }

    static bool IsNeeded(Member member) =>
        member.Field is { } field && Nullability.Create(field).WriteState == NullabilityState.NotNull;
}
