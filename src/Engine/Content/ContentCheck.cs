using System.Collections;
using System.IO;
using System.Linq;
using System.Reflection;

namespace Brisvale.Engine;

/// <summary>Reads all templates, scenes and data assets, and lists what is wrong in them.</summary>
public static class ContentCheck
{
    static readonly NullabilityInfoContext Nullability = new();

    /// <summary>Needs a running app.</summary>
    /// <param name="knows">Whether something of that class has the name that an object gives.</param>
    public static List<ContentError> Run(Func<object, Type, string, bool> knows)
    {
        var found = new HashSet<ContentError>(Run(SourceIndex.Files, knows));
        new ContentLibrary(found) { Knows = knows }.ReadAssets();
        FindIdleMotions(found);
        return [.. found];
    }

    /// <summary>Objects that share a clip or a machine needn't have all that it moves. What none of them has is a slip of the pen.</summary>
    static void FindIdleMotions(ICollection<ContentError> into)
    {
        foreach (var file in ContentFiles.List("clips", ".xml"))
            foreach (var track in Assets.Load<Clip>(Path.GetFileNameWithoutExtension(file))?.tracks ?? [])
                if (track.IsOfUse == false)
                    into.Add(new ContentError(file, 0, $"no object with this clip has \"{track.path}\" with \"{track.of}\""));
        foreach (var file in ContentFiles.List("machines", ".xml"))
            foreach (var state in Assets.Load<MachineData>(file["machines/".Length..^".xml".Length])?.states ?? [])
                if (state.isOfUse == false)
                    into.Add(new ContentError(file, 0, $"no object with this machine has the motion of its state \"{state.name}\""));
    }

    internal static List<ContentError> Run(SourceIndex files, Func<object, Type, string, bool>? knows = null)
    {
        var found = new HashSet<ContentError>(files.Errors);
        new ContentLibrary(found) { Files = files, Knows = knows }.ReadObjects();
        return [.. found];
    }

    /// <summary>The numbers outside of their bounds, in a record from a file that XmlRecords reads and in all that it holds.</summary>
    public static IEnumerable<(object Owner, string Fault)> FindOutside(object record)
    {
        foreach (var member in MemberTable.Of(record.GetType()).All)
        {
            var value = member.Get(record);
            var parts = value is IList list ? list.Cast<object>() : value is null ? [] : [value];
            foreach (var part in parts)
            {
                if (member.Bounds is { } bounds)
                {
                    if (!bounds.Holds(part)) yield return (record, bounds.Tell(member.Name, part));
                }
                else if (!Values.Knows(part.GetType()))
                {
                    foreach (var found in FindOutside(part)) yield return found;
                }
            }
        }
    }

    /// <summary>References that every template has to set, since their type says that they are always there.</summary>
    internal static void FindUnset(TemplateBuilder builder, ICollection<ContentError> into)
    {
        foreach (var (component, xml, scope) in builder.Written)
        {
            if (component.gone) continue;
            if (component is ClipPlayer player) player.TryTracks();
            if (component is MachinePlayer machine) machine.TryStates();
            foreach (var member in MemberTable.Of(component.GetType()).All)
                if (typeof(EngineObject).IsAssignableFrom(member.Type) && IsNeeded(member) && EngineObject.IsAbsent(member.Get(component)))
                    into.Add(ContentError.At(scope.File, xml, $"{component.GetType().Name} needs \"{member.Name}\""));
        }
    }

    static bool IsNeeded(Member member) =>
        member.Field is { } field && Nullability.Create(field).WriteState == NullabilityState.NotNull;
}
