/*
 * Reads a state machine from XML and keeps its parameters, states and transitions for lookup by
 * name. Read has AssetXml fill the object, with MakePart giving the object that stands for a
 * nested element, and then Link ties transitions to their target states and parameter indexes. The
 * place of a parameter in the list is also its index in the tests and in a MachinePlayer's values,
 * so the order must stay as it is once linked. What changes while playing is held by the player,
 * not here.
 */
using System.Linq;
using System.Xml.Linq;

namespace Brisvale.Engine;

/// <summary>
/// The player stores every kind as a float: a bool or trigger is 1 or 0, and a whole number is cast
/// back when it is read.
/// </summary>
public enum ParameterKind
{
    Float,
    Int,
    Bool,

    /// <summary>Set back by the transition that it causes.</summary>
    Trigger,
}

/// <summary>States with their motions, and what leads from one to the next.</summary>
public sealed class MachineData : EngineObject
{
    /// <summary>The first state; without it, the first one of the file.</summary>
    public string start = "";

    internal readonly List<MachineParameter> parameters = [];
    internal readonly List<StateData> states = [];

    /// <summary>Ways that lead out of every state.</summary>
    internal readonly List<Transition> any = [];

    /// <summary>Of all its states, for whoever checks content.</summary>
    public List<StateBehaviour> Behaviours => [.. states.SelectMany(x => x.behaviours.Concat(x.group?.behaviours ?? []))];

    /// <summary>
    /// A clip that two states use is listed twice.
    /// </summary>
    public List<string> Clips => [.. states.Select(x => x.clip).Where(x => x.Length > 0)];

    /// <summary>
    /// A start name that fits nothing also falls back to the first state, so this is null only for
    /// a machine without states.
    /// </summary>
    internal StateData? Start => Find(start) ?? (states.Count > 0 ? states[0] : null);

    internal static MachineData Read(string file, XElement xml, ICollection<ContentError> errors)
    {
        var data = new MachineData();
        var reader = new AssetXml(file, errors);
        reader.Fill(data, xml, data.MakePart);
        // Has to wait until everything is filled in, since a transition may name a state or
        // parameter that stands further down in the file.
        data.Link(text => reader.Report(xml, text));
        return data;
    }

    /// <summary>A state, or the first one of a group.</summary>
    internal StateData? Find(string name) => states.Find(x => x.name == name) ?? states.Find(x => x.group?.name == name);

    // PERF: asked in every frame for everybody who walks; a predicate would allocate.
    internal int Parameter(string name)
    {
        for (var i = 0; i < parameters.Count; i++)
            if (parameters[i].name == name)
                return i;
        // Callers test for a negative index; a place in the list is never below 0.
        return -1;
    }

    object? MakePart(object owner, string part)
    {
        switch (owner, part)
        {
            case (MachineData, "float"): return AssetXml.Add(parameters, new MachineParameter(ParameterKind.Float));
            case (MachineData, "int"): return AssetXml.Add(parameters, new MachineParameter(ParameterKind.Int));
            case (MachineData, "bool"): return AssetXml.Add(parameters, new MachineParameter(ParameterKind.Bool));
            case (MachineData, "trigger"): return AssetXml.Add(parameters, new MachineParameter(ParameterKind.Trigger));
            // The list itself becomes the owner of what is inside, so a "to" in it comes back here
            // as List<Transition> and is added to that list.
            case (MachineData, "any"): return any;
            // No list keeps the group; it is reached only through the states that point to it.
            case (MachineData, "group"): return new StateGroup();
            case (MachineData, "state"): return AssetXml.Add(states, new StateData());
            // States of a group land in the same flat list as the others, in file order, which is
            // why Find by a group's name gives its first state.
            case (StateGroup group, "state"): return AssetXml.Add(states, new StateData { group = group });
            case (List<Transition> ways, "to"): return AssetXml.Add(ways, new Transition());
            case (StateData state, "to"): return AssetXml.Add(state.ways, new Transition());
        }

        // Any other name under a state or group is looked up as a StateBehaviour class; null means
        // that the part is not known here.
        var behaviours = (owner as StateData)?.behaviours ?? (owner as StateGroup)?.behaviours;
        if (behaviours is null || ContentTypes.Find(part, typeof(StateBehaviour), out _) is not { } type) return null;
        return AssetXml.Add(behaviours, (StateBehaviour)Activator.CreateInstance(type)!);
    }

    void Link(Action<string> report)
    {
        if (start.Length > 0 && Find(start) is null) report($"there is no state \"{start}\"");
        Link(any, report);
        foreach (var state in states) Link(state.ways, report);
    }

    void Link(List<Transition> ways, Action<string> report)
    {
        foreach (var way in ways)
        {
            way.target = Find(way.state);
            if (way.target is null) report($"there is no state \"{way.state}\"");
            if (way.Read(this) is { } error) report(error);
        }

        // Done after the loop, as a list must not change while it is enumerated. Each way that is
        // left has a target, and MachinePlayer enters it without checking.
        ways.RemoveAll(x => x.target is null);
    }
}

/// <summary>
/// Describes a parameter only; its current value is in each player's own array.
/// </summary>
sealed class MachineParameter(ParameterKind kind)
{
    public string name = "";
    public ParameterKind Kind => kind;
}
